/** Reports when a scroll has come to rest; returns how to stop. */
export function followScroll(node: HTMLElement, onRest: () => void) {
  if ('onscrollend' in window) {
    node.addEventListener('scrollend', onRest);
    return () => node.removeEventListener('scrollend', onRest);
  }

  // Older browsers don't report the end of a scroll, so a pause counts as one. What stands still under a finger has not come
  // to rest: it moves on when that leaves.
  let isTouched = false;
  let isScrolling = false;
  let waiting: ReturnType<typeof setTimeout>;

  function wait() {
    clearTimeout(waiting);
    if (isScrolling && !isTouched) waiting = setTimeout(rest, 150);
  }
  function rest() {
    isScrolling = false;
    onRest();
  }
  function scroll() {
    isScrolling = true;
    wait();
  }
  function countFingers({ touches }: TouchEvent) {
    isTouched = touches.length > 0;
    wait();
  }
  function touch(event: TouchEvent) {
    countFingers(event);
    // The end of a touch is reported to the touched element only, if that has left the page by then.
    const touched = event.target as HTMLElement;
    touched.addEventListener('touchend', countFingers);
    touched.addEventListener('touchcancel', countFingers);
  }

  node.addEventListener('scroll', scroll);
  node.addEventListener('touchstart', touch, { passive: true });
  return () => {
    node.removeEventListener('scroll', scroll);
    node.removeEventListener('touchstart', touch);
    isScrolling = false;
    wait();
  };
}
