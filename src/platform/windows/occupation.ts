import { useEffect } from 'react';

/**
 * Whether the person is in the middle of something: a window, a picker or a menu is open, a field has the focus, a
 * finger was just on the screen. What opens by itself asks here first, or it takes the next tap or key.
 */
let occupations = 0;
let activities = 0;
const waiting = new Set<() => void>();

/** Something was done: whoever waits for a quiet moment waits anew. */
export function noteActivity() {
  activities += 1;
  for (const startAnew of waiting) startAnew();
}

/** Something begins that nothing may open over; returns how to end it. */
export function occupy() {
  occupations += 1;
  noteActivity();
  let isOver = false;
  return () => {
    if (isOver) return;
    isOver = true;
    occupations -= 1;
    noteActivity();
  };
}

export function useOccupation(isGoingOn: boolean) {
  useEffect(() => (isGoingOn ? occupy() : undefined), [isGoingOn]);
}

/**
 * Calls back each time that nothing has gone on for a while; returns how to stop. A window that has to load something
 * first asks before it opens whether the moment is still quiet: if not, there will be another one.
 */
export function onQuietMoment(act: (isStillQuiet: () => boolean) => void, quietMs: number) {
  let timer: ReturnType<typeof setTimeout> | undefined;

  function begin() {
    // One at a time: the next in line waits to see whether this one opens something.
    for (const startAnew of waiting) if (startAnew !== wait) startAnew();
    const known = activities;
    act(() => activities === known && waiting.has(wait));
  }
  function wait() {
    clearTimeout(timer);
    if (occupations === 0) timer = setTimeout(begin, quietMs);
  }
  waiting.add(wait);
  wait();
  return () => {
    clearTimeout(timer);
    waiting.delete(wait);
  };
}
