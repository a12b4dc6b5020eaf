import { followScroll } from '@/platform/scrolling/followScroll.web';

const SLOP = 6;
const KEEPS_ITS_DRAG = 'input, textarea, select, [role=slider], [contenteditable]';

type Listeners = {
  /** The mouse begins to pull the pages. */
  onSwipe: () => void;
  /** The pages have come to rest, whatever has moved them. */
  onRest: () => void;
};

/**
 * Lets a mouse swipe a paged scroll view, which the browser gives to fingers only.
 * `getRest` says where one that is let go comes to rest, if not at the page that it was pulled to.
 */
export function dragWithMouse(
  node: HTMLElement,
  { onSwipe, onRest }: Listeners,
  getRest?: (left: number) => number,
) {
  let start: { x: number; y: number; left: number } | undefined;
  let isHolding = false;
  /** Where the pages go when let go. */
  let target: number | undefined;

  function press(event: PointerEvent) {
    const taker = event.target instanceof Element ? event.target.closest(KEEPS_ITS_DRAG) : null;
    const isTaken = taker !== null && taker !== node;
    if (event.pointerType !== 'mouse' || event.button !== 0 || isTaken || isHolding) return;
    // A pager inside a pager: the inner one takes the drag.
    event.stopPropagation();
    start = { x: event.clientX, y: event.clientY, left: node.scrollLeft };
    window.addEventListener('pointermove', move);
    window.addEventListener('pointerup', release, { once: true });
  }

  function move(event: PointerEvent) {
    if (!start) return;
    const x = event.clientX - start.x;
    if (!isHolding && Math.abs(x) > SLOP && Math.abs(x) > Math.abs(event.clientY - start.y)) {
      isHolding = true;
      onSwipe();
      node.style.scrollSnapType = 'none';
      node.style.userSelect = 'none';
      getSelection()?.removeAllRanges();
    }
    if (isHolding) node.scrollLeft = start.left - x;
  }

  function release(event: PointerEvent) {
    window.removeEventListener('pointermove', move);
    if (!start || !isHolding) return;
    const { clientWidth, scrollWidth } = node;
    const dragged = start.x - event.clientX;
    const pages = Math.abs(dragged) > clientWidth / 5 ? Math.sign(dragged) : 0;
    const rest = getRest?.(node.scrollLeft) ?? start.left + pages * clientWidth;
    target = Math.min(scrollWidth - clientWidth, Math.max(0, rest));
    // Not `scrollTo`: the toolkit puts its own of that name on the element.
    node.scroll({ left: target, behavior: 'smooth' });
    // The browser clicks what lies under the released button; that was no press.
    window.addEventListener('click', swallow, { capture: true });
    setTimeout(() => window.removeEventListener('click', swallow, { capture: true }));
    // Pages that were let go exactly where they rest don't move any more, and the browser reports no end.
    requestAnimationFrame(finish);
  }

  // Snapping again before the pages have arrived would cut their movement short.
  function finish() {
    if (target === undefined || Math.abs(node.scrollLeft - target) > 1) return;
    settle();
    onRest();
  }

  function settle() {
    target = undefined;
    isHolding = false;
    node.style.scrollSnapType = '';
    node.style.userSelect = '';
  }

  const stopFollowing = followScroll(node, () => (isHolding ? finish() : onRest()));
  node.addEventListener('pointerdown', press);
  node.addEventListener('dragstart', prevent);
  return {
    /** For a move that takes the pages elsewhere while they still run after a swipe. */
    overtake() {
      if (target !== undefined) settle();
    },
    stop() {
      stopFollowing();
      window.removeEventListener('pointermove', move);
      window.removeEventListener('pointerup', release);
      node.removeEventListener('pointerdown', press);
      node.removeEventListener('dragstart', prevent);
    },
  };
}

const prevent = (event: Event) => event.preventDefault();

const swallow = (event: Event) => {
  event.preventDefault();
  event.stopPropagation();
};
