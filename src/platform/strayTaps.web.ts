// In a browser a screen or a dialog is there, or gone, at once. The second tap of a double tap would press what
// has come under the finger: after "Delete" the "Yes!" of its question. It counts for what the first one pressed.

const DOUBLE_TAP_MS = 300;
const REACH = 24;

let isTouch = false;
let isStray = false;
let last: { pressed: Element | null; x: number; y: number; time: number } | undefined;

const drop = (event: Event) => {
  event.preventDefault();
  event.stopImmediatePropagation();
};

const capture = (type: 'pointerdown' | 'mousedown' | 'click', listener: (event: PointerEvent) => void) =>
  addEventListener(type, listener as (event: Event) => void, true);

capture('pointerdown', ({ pointerType }) => {
  isTouch = pointerType === 'touch';
});

// Of a touch, too, browsers make this event.
capture('mousedown', (event) => {
  const { target, clientX: x, clientY: y, timeStamp: time, detail } = event;
  const pressed = (target as Element).closest('[tabindex], a, input, select, textarea');
  const isSecond =
    last !== undefined &&
    // Not every browser counts taps.
    (detail > 1 ||
      (isTouch && time - last.time < DOUBLE_TAP_MS && Math.hypot(x - last.x, y - last.y) < REACH));
  isStray = isSecond && pressed !== last?.pressed;
  if (isStray) drop(event);
  else last = { pressed, x, y, time };
});

capture('click', (event) => {
  const isByKey = event.detail === 0;
  if (isStray && !isByKey) drop(event);
});
