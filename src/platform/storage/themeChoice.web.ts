import { addStyles } from '@/platform/device/addStyles.web';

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

export async function setTheme(choice: string) {
  localStorage.setItem(KEY, choice);
}

/**
 * Calendars, lists of options and scroll bars are the browser's own. With a mouse the bars take room: little. And a
 * drawing keeps its size beside a long text, as on phones.
 */
export function paintBrowser(theme: 'dark' | 'light') {
  addStyles(`
    :root { color-scheme: ${theme}; }
    * { scrollbar-width: thin; scrollbar-color: #818181 transparent; }
    svg { flex-shrink: 0; }
  `);
}
