// Phones leave a screen reader on a button that is busy.
export {};
