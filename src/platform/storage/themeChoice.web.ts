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
 * Has the browser draw its own parts in the app's theme: calendars, lists of options and scroll bars. These are thin, as
 * with a mouse they take room from the page. And a drawing keeps its size beside a long text, as on phones.
 */
export function paintBrowser(theme: 'dark' | 'light') {
  addStyles(`
    :root { color-scheme: ${theme}; }
    * { scrollbar-width: thin; scrollbar-color: #818181 transparent; }
    svg { flex-shrink: 0; }
  `);
}
