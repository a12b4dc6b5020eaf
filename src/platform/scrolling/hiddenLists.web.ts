// Some browsers scroll the lists of a reloaded page to where they stood, though there are others in them by now: a
// conversation would open in its past.
history.scrollRestoration = 'manual';

// A list that still moves when its screen is left reads its place once more while it is hidden, and finds the start there:
// back on the screen it would draw nothing where it really stands. So it gets a scroll event as soon as it shows again.
const shown = new ResizeObserver((lists) => {
  for (const { target, contentRect } of lists) {
    if (contentRect.height > 0) target.dispatchEvent(new Event('scroll'));
  }
});
const known = new WeakSet<EventTarget>();

addEventListener(
  'scroll',
  ({ target }) => {
    if (!(target instanceof Element) || known.has(target)) return;
    known.add(target);
    shown.observe(target);
  },
  { capture: true, passive: true },
);
