import { useEffect, useEffectEvent, useRef } from 'react';
import type { ScrollView } from 'react-native';
import { addStyles } from '@/platform/device/addStyles.web';
import { isMotionReduced } from '@/platform/device/motion.web';
import { dragWithMouse } from '@/platform/touch/dragWithMouse.web';

// The toolkit's own paging lets a strong swipe fly past several pages. And a swipe past the first page would leave
// the app for the page before it: only the outermost element can forbid that.
addStyles(`
  html { overscroll-behavior-x: none; }
  [data-paged] { scroll-snap-type: x mandatory; }
  [data-paged] > * > * { scroll-snap-align: start; scroll-snap-stop: always; }
`);

const TAKES_ARROW_KEYS =
  'input, textarea, select, [role=slider], [role=tab], [role=radio], [contenteditable]';

/**
 * Turns a scroll view into a horizontal pager: spread `scrollViewProps` on it. `onSettle` gets the offset
 * at which a swipe or an animated move came to rest. With a `step` it rests at the multiples of that, and a strong
 * swipe flies past many.
 */
export function usePaging(onSettle: (offset: number) => void, step?: number) {
  const scrollView = useRef<React.ComponentRef<typeof ScrollView>>(null);
  const jumpedTo = useRef<number>(undefined);
  // Where the present move has to end. A field that gets the focus may stop it halfway, and a swipe that still rolls on may
  // carry it further: then `rest` brings it here. Only another swipe may end it elsewhere.
  const headingFor = useRef<number>(undefined);
  // On a screen behind another one nothing scrolls: the move waits until it shows.
  const waitingMove = useRef<number>(undefined);
  const mouse = useRef<ReturnType<typeof dragWithMouse>>(undefined);
  const settled = useEffectEvent(onSettle);

  function moveTo(offset: number, isAnimated: boolean) {
    const node = getNode(scrollView.current);
    // A move that waits is made a moment after the screen shows, so until then it must be the latest one.
    if (node && (node.clientWidth === 0 || waitingMove.current !== undefined)) {
      waitingMove.current = offset;
      // Otherwise the browser would first settle on a page of its own choice when the screen shows.
      node.style.scrollSnapType = 'none';
      return;
    }
    mouse.current?.overtake();
    const before = node?.scrollLeft;
    const end = node ? Math.min(offset, node.scrollWidth - node.clientWidth) : offset;
    headingFor.current = before !== end ? end : undefined;
    scrollView.current?.scrollTo({ x: offset, y: 0, animated: isAnimated && !isMotionReduced() });
    // As on phones, `onSettle` is not called for a jump. The browser reports its end, too: `rest` tells it by the place.
    if (!isAnimated && node?.scrollLeft !== before) jumpedTo.current = node?.scrollLeft;
  }

  useEffect(() => {
    const node = getNode(scrollView.current);
    if (!node) return;
    // For a long row of small parts: when one of them changes, the browser need not lay out the rest of the page again.
    if (step) node.style.contain = 'strict';
    else node.dataset.paged = '';

    const getRest = step ? (left: number) => Math.round(left / step) * step : undefined;
    const takeOver = () => {
      headingFor.current = undefined;
    };
    const rest = () => {
      if (waitingMove.current !== undefined) return;
      const place = headingFor.current ?? getRest?.(node.scrollLeft) ?? node.scrollLeft;
      if (Math.abs(node.scrollLeft - place) > 1) {
        // What has stopped a move on its way would stop another animated one, so a jump completes it. The end of either is
        // reported as well, and leads here again.
        const behavior = headingFor.current === undefined ? 'smooth' : 'instant';
        return node.scroll({ left: place, behavior });
      }
      headingFor.current = undefined;
      // The places are compared, as the browser reports no scroll for a jump on a screen that did not show yet: then this is
      // the end of the next swipe.
      if (node.scrollLeft !== jumpedTo.current) settled(node.scrollLeft);
      jumpedTo.current = undefined;
    };
    const turnByKey = (event: KeyboardEvent) => {
      const direction = { ArrowLeft: -1, ArrowRight: 1 }[event.key];
      const taker = event.target instanceof Element ? event.target.closest(TAKES_ARROW_KEYS) : null;
      if (!direction || (taker && taker !== node) || event.defaultPrevented) return;
      event.preventDefault();
      takeOver();
      node.scrollBy({
        left: direction * (step ?? node.clientWidth),
        behavior: isMotionReduced() ? 'instant' : 'smooth',
      });
    };

    const showing = new ResizeObserver(() => {
      if (node.clientWidth === 0 || waitingMove.current === undefined) return;
      node.scrollLeft = waitingMove.current;
      // The browser may first go back to the page on which the view had settled before it was hidden.
      jumpedTo.current = headingFor.current = node.scrollLeft;
      waitingMove.current = undefined;
      node.style.scrollSnapType = '';
    });
    showing.observe(node);

    mouse.current = dragWithMouse(node, { onSwipe: takeOver, onRest: rest }, getRest);
    node.addEventListener('keydown', turnByKey);
    // A browser cancels the pointer when the finger has begun to swipe.
    node.addEventListener('pointercancel', takeOver);
    node.addEventListener('wheel', takeOver, { passive: true });
    return () => {
      showing.disconnect();
      mouse.current?.stop();
      node.removeEventListener('keydown', turnByKey);
      node.removeEventListener('pointercancel', takeOver);
      node.removeEventListener('wheel', takeOver);
    };
  }, [step]);

  return {
    moveTo,
    scrollViewProps: {
      ref: scrollView,
      horizontal: true,
      scrollEventThrottle: 16,
      // The pager takes the focus, so that the arrow keys can turn its pages.
      role: 'group' as const,
      tabIndex: 0 as const,
    },
  };
}

// In the browser the "node" is the element itself, not the number that the phones' types promise.
const getNode = (scrollView: React.ComponentRef<typeof ScrollView> | null) =>
  scrollView?.getScrollableNode() as unknown as HTMLElement | undefined;
