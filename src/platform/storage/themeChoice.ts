import { readAtOnce } from './database';
import { setItem } from './storage';

const KEY = 'theme';

/**
 * "dark", "light", or empty to follow the device. Read synchronously: the first style sheet needs its
 * colours before anything asynchronous can answer.
 */
export const storedThemeChoice: string = readAtOnce(KEY) ?? '';

export const setTheme = (choice: string) => setItem(KEY, choice);

/** Only browsers have to be told the theme: they draw some parts themselves, such as scroll bars. */
export function paintBrowser(_theme: 'dark' | 'light') {}
