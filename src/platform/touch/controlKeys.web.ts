// The toolkit draws all controls from plain elements, and lets only buttons be pressed with the space bar. Nor do the
// arrow keys go from one answer or tab to the next, as everywhere else in a browser.

const PRESSED_BY_SPACE = 'div:is([role=checkbox], [role=radio], [role=switch], [role=tab], [role=option])';

const STEPS: Record<string, number> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };

let held: Element | undefined;

/** The control of the same group that an arrow key leads to; after the last one comes the first. */
function findNext(target: Element, key: string) {
  const role = target.getAttribute('role');
  const group = target.closest(role === 'tab' ? '[role=tablist]' : '[role=radiogroup]');
  if (!group || !(role === 'tab' || role === 'radio') || !(key in STEPS)) return undefined;
  const controls = [...group.querySelectorAll<HTMLElement>(`[role=${role}]:not([aria-disabled=true])`)];
  const place = controls.indexOf(target as HTMLElement);
  return controls.at((place + STEPS[key]) % controls.length);
}

addEventListener('keydown', (event) => {
  const { target, key, altKey, ctrlKey, metaKey } = event;
  held = undefined;
  if (!(target instanceof Element) || event.defaultPrevented || altKey || ctrlKey || metaKey) return;
  if (key === ' ' && target.matches(PRESSED_BY_SPACE)) {
    held = target;
    // Or the page would scroll.
    event.preventDefault();
    return;
  }
  const next = findNext(target, key);
  if (!next) return;
  event.preventDefault();
  next.focus();
});

addEventListener('keyup', ({ target, key }) => {
  if (key === ' ' && target === held) (held as HTMLElement | undefined)?.click();
  held = undefined;
});
