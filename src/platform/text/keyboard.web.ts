// Larger than the bars that a browser shows and hides while scrolling, smaller than any keyboard.
const LEAST_HEIGHT = 150;

/** Reports when the on-screen keyboard has come or gone; returns how to stop. */
export function onKeyboardChange(listener: (isShown: boolean) => void) {
  const viewport = window.visualViewport;
  if (!viewport) return () => {};
  let isShown = false;
  const compare = () => {
    const hidden = window.innerHeight - viewport.height * viewport.scale;
    if (hidden > LEAST_HEIGHT === isShown) return;
    isShown = !isShown;
    listener(isShown);
  };
  viewport.addEventListener('resize', compare);
  return () => viewport.removeEventListener('resize', compare);
}
