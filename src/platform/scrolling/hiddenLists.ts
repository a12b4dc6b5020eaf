// Only a browser takes the size of what is hidden.
export {};
