// In a browser a screen or a dialog is there, or gone, at once. The second tap of a double tap would press what
// has come under the finger: after "Delete" the "Yes!" of its question. It counts for what the first one pressed.

const DOUBLE_TAP_MS = 300;
const REACH = 24;

let isTouch = false;
let isStray = false;
let last: { pressed: Element | null; x: number; y: number; time: number } | undefined;

function judge({ target, clientX: x, clientY: y, timeStamp: time }: MouseEvent, isSecond: boolean) {
  const pressed = (target as Element).closest('[tabindex], a, input, select, textarea');
  isStray = isSecond && pressed !== last?.pressed;
  if (!isStray) last = { pressed, x, y, time };
}

addEventListener(
  'pointerdown',
  (event) => {
    isTouch = event.pointerType === 'touch';
    if (!isTouch) return;
    // Not every browser counts taps.
    const isNear = last && Math.hypot(event.clientX - last.x, event.clientY - last.y) < REACH;
    judge(event, Boolean(isNear && last && event.timeStamp - last.time < DOUBLE_TAP_MS));
  },
  true,
);

addEventListener(
  'mousedown',
  (event) => {
    if (!isTouch) judge(event, event.detail > 1);
  },
  true,
);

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
