import { moveFocus } from '@/platform/touch/moveFocus.web';

/** Long enough for what comes in its place, and for whoever knows better where the focus belongs. */
const PAUSE_MS = 300;

const STOPS =
  ':is(h1, h2, h3, h4, h5, h6, [role=heading], [role=timer], button, a, video, iframe, [tabindex="0"]):not([role=none])';
const FIELDS = 'input, textarea';

const isThere = (element: Element) => element.isConnected && element.closest('[inert], :disabled') === null;

const isInReach = (element: Element) =>
  isThere(element) && element.checkVisibility() && element.closest('[aria-hidden=true]') === null;

const isFree = () => document.activeElement === null || document.activeElement === document.body;

/** An element's place in its parent, and the place of that, up to the page. */
function readPlaces(element: Element) {
  const places: { parent: Element; index: number }[] = [];
  let child = element;
  while (child.parentElement && child.parentElement !== document.body) {
    const parent = child.parentElement;
    places.push({ parent, index: [...parent.children].indexOf(child) });
    child = parent;
  }
  return places;
}

/**
 * What has the focus may be taken away while its screen stays: a button is busy, a row is deleted, a page is turned, a
 * form gives way to a clock. A browser would start anew at the top of the page. It gets the focus back if it is there
 * again, or else what has come in its place, or what is nearest.
 */
export function keepFocus(getScreen: () => string | undefined) {
  let left: { element: Element; screen?: string; places: ReturnType<typeof readPlaces> } | undefined;
  /** Of the last one that was in no window: it may still be there when that closes. */
  let behindWindows: ReturnType<typeof readPlaces> = [];
  let isTaken = false;
  let isWaiting = false;
  let isByFinger = false;

  addEventListener('pointerdown', ({ pointerType }) => {
    isByFinger = pointerType === 'touch';
  });
  addEventListener('focusin', ({ target }) => {
    const element = target as Element;
    const places = readPlaces(element);
    const isInWindow = element.closest('[aria-modal=true]') !== null;
    if (!isInWindow) behindWindows = places;
    left = { element, screen: getScreen(), places: isInWindow ? [...places, ...behindWindows] : places };
    isTaken = false;
  });

  function findStop(within: Element | undefined) {
    // A field would open the keyboard of a phone.
    const stops = isByFinger ? STOPS : `${STOPS}, ${FIELDS}`;
    const found = within ? [within, ...within.querySelectorAll(stops)] : [];
    return found.find((stop) => stop.matches(stops) && isInReach(stop));
  }

  function moveOn() {
    isWaiting = false;
    if (!left || !isFree() || left.screen !== getScreen()) return;
    if (isThere(left.element) || (left.element.isConnected && left.element.ariaBusy === 'true')) return;
    for (const { parent, index } of left.places) {
      const next = parent.isConnected && (findStop(parent.children[index]) ?? findStop(parent));
      if (next) return moveFocus({ current: next });
    }
  }

  new MutationObserver(() => {
    if (!left) return;
    if (!isThere(left.element)) {
      isTaken = true;
      if (!isWaiting) setTimeout(moveOn, PAUSE_MS);
      isWaiting = true;
    } else if (isTaken) {
      isTaken = false;
      if (isFree()) moveFocus({ current: left.element });
    }
  }).observe(document, {
    subtree: true,
    childList: true,
    attributeFilter: ['disabled', 'inert', 'aria-busy'],
  });
}
