import { readAtOnce } from './database';
import { setItem } from './storage';

const KEY = 'theme';

/**
 * "dark", "light", or empty to follow the device. Read synchronously: the first style sheet needs its
 * colours before anything asynchronous can answer.
 */
export const storedThemeChoice: string = readAtOnce(KEY) ?? '';

export const setTheme = (choice: string) => setItem(KEY, choice);

/** For browsers, which draw some parts in a theme of the page. */
export function paintBrowser(_theme: 'dark' | 'light') {}
