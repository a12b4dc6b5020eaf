// A page has no safer place than its own storage.
export { getItem, removeItem, setItem } from './storage';
