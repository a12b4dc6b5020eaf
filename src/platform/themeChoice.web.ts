const KEY = 'theme';

function read() {
  try {
    return localStorage.getItem(KEY) ?? '';
  } catch {
    // Some browsers refuse storage altogether; the app then follows the device.
    return '';
  }
}

export const storedThemeChoice: string = read();

export function setTheme(choice: string) {
  localStorage.setItem(KEY, choice);
}
