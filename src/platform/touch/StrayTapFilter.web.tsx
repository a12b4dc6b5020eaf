import { useEffect } from 'react';
import { isUnread, noteTap, REACH, readScreen, type StrayTapFilterProps } from './strayTaps';

const LOOK_EVERY_MS = 100;
/** If nothing has come under the finger for so long, the next tap is no impatient repeat of the last one. */
const LONGEST_WAIT_MS = 10_000;

type Tap = {
  x: number;
  y: number;
  pressed: Element | null;
  /** What lies there now, and since when. */
  current: Element | null;
  since: number;
};

let last: Tap | undefined;
let looking: ReturnType<typeof setInterval> | undefined;
let isStray = false;

const findControl = (x: number, y: number) =>
  document.elementFromPoint(x, y)?.closest('[tabindex], a, input, select, textarea') ?? null;

let getScreen = (): string | undefined => undefined;

/** The window or the screen in which something lies. */
const placeOf = (control: Element | null) => control?.closest('[aria-modal=true]') ?? getScreen();

function look() {
  if (!last) return;
  const now = performance.now();
  const current = findControl(last.x, last.y);
  if (current !== last.current) Object.assign(last, { current, since: now });
  else if (now - last.since > LONGEST_WAIT_MS) forget();
}

function forget() {
  clearInterval(looking);
  last = undefined;
}

const hitsUnread = ({ timeStamp }: PointerEvent, { pressed, current, since }: Tap) =>
  current !== pressed && isUnread(timeStamp, since, placeOf(current));

const isNear = ({ clientX, clientY }: PointerEvent, { x, y }: Tap) =>
  Math.hypot(clientX - x, clientY - y) < REACH;

addEventListener(
  'pointerdown',
  (event) => {
    look();
    isStray = last !== undefined && isNear(event, last) && hitsUnread(event, last);
    if (isStray) return;
    forget();
    const { clientX: x, clientY: y, timeStamp: since } = event;
    const pressed = findControl(x, y);
    noteTap(since, placeOf(pressed));
    last = { x, y, pressed, current: pressed, since };
    looking = setInterval(look, LOOK_EVERY_MS);
  },
  true,
);

addEventListener(
  'pointerup',
  (event) => {
    if (last && !isNear(event, last)) forget();
  },
  true,
);

// Whoever has scrolled or typed since the last tap has seen what is there now.
for (const type of ['pointercancel', 'wheel', 'input'] as const) {
  addEventListener(type, forget, { capture: true, passive: true });
}

for (const type of ['touchstart', 'touchend', 'mousedown', 'mouseup', 'click'] as const) {
  addEventListener(
    type,
    (event) => {
      const isByKey = type === 'click' && event.detail === 0;
      if (!isStray || isByKey) return;
      event.stopImmediatePropagation();
      if (event instanceof MouseEvent) event.preventDefault();
    },
    true,
  );
}

/** Draws nothing around the app: the listeners above hear of every tap on the page. */
export function StrayTapFilter({ navigation, children }: StrayTapFilterProps) {
  useEffect(() => {
    getScreen = () => readScreen(navigation);
  }, [navigation]);
  return children;
}
