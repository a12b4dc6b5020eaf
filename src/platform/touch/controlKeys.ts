// Phones press and move among controls by themselves.
export {};
