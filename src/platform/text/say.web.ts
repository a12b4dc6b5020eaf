import { addStyles } from '@/platform/device/addStyles.web';

// Hidden from eyes only: screen readers pass over what is not displayed.
addStyles(`
  #said { position: fixed; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%); white-space: nowrap; }
`);

/** Long enough to be heard, and gone before somebody comes upon it while reading the page. */
const KEPT_MS = 5000;

// Screen readers tell only of what is added to an element that was there before.
const said = document.createElement('div');
said.id = 'said';
said.role = 'status';
document.body.append(said);

/** For what happens away from the focus: a screen reader says it, once, after what it is saying. */
export function say(text: string) {
  const line = document.createElement('p');
  line.textContent = text;
  said.append(line);
  setTimeout(() => line.remove(), KEPT_MS);
}

/** The same for a text that shows: a browser reads that by itself, by its role or `aria-live`. */
export function useSayShown(_text: string | false | null | undefined) {}
