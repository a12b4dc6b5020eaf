import { setImmediate as nextTask } from 'node:timers';

// Time passes only as far as a test lets it.
jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask'] });

const standingStill = new Set<Promise<unknown>>();

/** For work outside of the app: however long it takes, to the app it takes no time. */
export function inNoTime<Result>(work: Promise<Result>) {
  standingStill.add(work);
  return work.finally(() => standingStill.delete(work));
}

/** Lets time pass in the app, and everything come to its end that is due by then. */
export async function seconds(count: number) {
  let isOver = false;
  setTimeout(() => {
    isOver = true;
  }, count * 1000);
  while (!isOver) {
    do await new Promise((resolve) => nextTask(resolve));
    while (standingStill.size > 0);
    jest.advanceTimersToNextTimer();
  }
}

export const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

export const never = () => new Promise<never>(() => {});

/** Lets time pass until something has come to its end. */
export async function end<Result>(work: Promise<Result>) {
  let isOver = false;
  const over = () => {
    isOver = true;
  };
  work.then(over, over);
  while (!isOver) await seconds(1);
  return work;
}
