import { moveFocus } from '@/platform/touch/moveFocus.web';

/** By then something else has been drawn in the lost element's place, or other code has moved the focus where it belongs. */
const PAUSE_MS = 300;

const STOPS =
  ':is(h1, h2, h3, h4, h5, h6, [role=heading], [role=timer], button, a, video, iframe, [tabindex="0"]):not([role=none])';
const FIELDS = 'input, textarea';

const isThere = (element: Element) => element.isConnected && element.closest('[inert], :disabled') === null;

/** Not in a screen behind another one. `checkVisibility` says the same, but older browsers lack it. */
export const isDrawn = (element: Element) => element.getClientRects().length > 0;

const isInReach = (element: Element) =>
  isThere(element) && isDrawn(element) && element.closest('[aria-hidden=true]') === null;

const findStop = (within: Element | undefined, stops: string) =>
  within &&
  [within, ...within.querySelectorAll(stops)].find((stop) => stop.matches(stops) && isInReach(stop));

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
  /** The places of what had the focus before a window opened. They are still there when the window has closed. */
  let behindWindows: ReturnType<typeof readPlaces> = [];
  let isTaken = false;
  let isWaiting = false;
  let isByFinger = false;
  let isKeyDown = false;

  addEventListener('pointerdown', ({ pointerType }) => {
    isByFinger = pointerType === 'touch';
  });
  for (const type of ['keydown', 'keyup', 'blur'] as const) {
    addEventListener(
      type,
      ({ target }) => {
        if (type !== 'blur' || target === window) isKeyDown = type === 'keydown';
      },
      true,
    );
  }
  addEventListener('focusin', ({ target }) => {
    const element = target as Element;
    const places = readPlaces(element);
    const isInWindow = element.closest('[aria-modal=true]') !== null;
    if (!isInWindow) behindWindows = places;
    left = { element, screen: getScreen(), places: isInWindow ? [...places, ...behindWindows] : places };
    isTaken = false;
  });

  function wait() {
    if (!isWaiting) setTimeout(restore, PAUSE_MS);
    isWaiting = true;
  }

  function restore() {
    isWaiting = false;
    if (!left || !isFree() || left.screen !== getScreen()) return;
    // The rest of a held key would press what gets the focus.
    if (isKeyDown) return wait();
    if (isThere(left.element)) return moveFocus({ current: left.element });
    if (left.element.isConnected && left.element.ariaBusy === 'true') return;
    for (const [distance, { parent, index }] of left.places.entries()) {
      // A field gets the focus only right beside the lost element: people write on after they have sent a text. Any other
      // would take keys that are not meant for it. After a touch none does, as it would open the keyboard.
      const stops = distance === 0 && !isByFinger ? `${STOPS}, ${FIELDS}` : STOPS;
      const next = parent.isConnected && (findStop(parent.children[index], stops) ?? findStop(parent, stops));
      if (next) return moveFocus({ current: next });
    }
  }

  new MutationObserver(() => {
    if (left && !isThere(left.element)) isTaken = true;
    if (isTaken) wait();
  }).observe(document, {
    subtree: true,
    childList: true,
    attributeFilter: ['disabled', 'inert', 'aria-busy'],
  });
}
