// A button can't be pressed while it is busy, and a browser takes the focus from it for good. It gets that back with the
// end of its work, unless the person has gone on.

let left: Element | null = null;

addEventListener('focusin', ({ target }) => {
  left = target as Element;
});

new MutationObserver((changes) => {
  for (const { target } of changes) {
    const isFree = document.activeElement === document.body || document.activeElement === null;
    if (target === left && isFree && !(target as HTMLButtonElement).disabled) {
      (target as HTMLButtonElement).focus({ preventScroll: true });
    }
  }
}).observe(document, { subtree: true, attributeFilter: ['disabled'] });
