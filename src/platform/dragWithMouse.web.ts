const SLOP = 6;
const KEEPS_ITS_DRAG = 'input, textarea, select, [role=slider], [contenteditable]';

/** Lets a mouse swipe a paged scroll view, which the browser gives to fingers only. */
export function dragWithMouse(node: HTMLElement, moveBy: (pages: number, from: number) => void) {
  let start: { x: number; y: number; left: number } | undefined;
  let isDragging = false;

  function press(event: PointerEvent) {
    const isTaken = event.target instanceof Element && event.target.closest(KEEPS_ITS_DRAG);
    if (event.pointerType !== 'mouse' || event.button !== 0 || isTaken) return;
    // A pager inside a pager: the inner one takes the drag.
    event.stopPropagation();
    start = { x: event.clientX, y: event.clientY, left: node.scrollLeft };
    window.addEventListener('pointermove', move);
    window.addEventListener('pointerup', release, { once: true });
  }

  function move(event: PointerEvent) {
    if (!start) return;
    const x = event.clientX - start.x;
    if (!isDragging && Math.abs(x) > SLOP && Math.abs(x) > Math.abs(event.clientY - start.y)) {
      isDragging = true;
      node.style.scrollSnapType = 'none';
      node.style.userSelect = 'none';
      getSelection()?.removeAllRanges();
    }
    if (isDragging) node.scrollLeft = start.left - x;
  }

  function release(event: PointerEvent) {
    window.removeEventListener('pointermove', move);
    if (!start || !isDragging) return;
    const dragged = start.x - event.clientX;
    const pages = Math.abs(dragged) > node.clientWidth / 5 ? Math.sign(dragged) : 0;
    isDragging = false;
    // The browser clicks what lies under the released button; that was no press.
    window.addEventListener('click', swallow, { capture: true });
    setTimeout(() => window.removeEventListener('click', swallow, { capture: true }));
    // Snapping again any sooner would cut the movement short.
    node.addEventListener('scrollend', snapAgain, { once: true });
    moveBy(pages, start.left);
  }

  function snapAgain() {
    node.style.scrollSnapType = '';
    node.style.userSelect = '';
  }

  node.addEventListener('pointerdown', press);
  node.addEventListener('dragstart', prevent);
  return () => {
    window.removeEventListener('pointermove', move);
    window.removeEventListener('pointerup', release);
    node.removeEventListener('pointerdown', press);
    node.removeEventListener('dragstart', prevent);
  };
}

const prevent = (event: Event) => event.preventDefault();

const swallow = (event: Event) => {
  event.preventDefault();
  event.stopPropagation();
};
