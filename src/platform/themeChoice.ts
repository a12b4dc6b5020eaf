import Storage from 'expo-sqlite/kv-store';

const KEY = 'theme';

/**
 * "dark", "light", or empty to follow the device. Read synchronously: the first style sheet needs its
 * colours before anything asynchronous can answer.
 */
export const storedThemeChoice: string = Storage.getItemSync(KEY) ?? '';

export function setTheme(choice: string) {
  Storage.setItemSync(KEY, choice);
}

/** For browsers, which draw some parts in a theme of the page. */
export function paintBrowser(_theme: 'dark' | 'light') {}
