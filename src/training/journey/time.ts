import { setImmediate as nextTask } from 'node:timers';

/** Lets time pass in the app, and everything come to its end that is due by then. */
export async function seconds(count: number) {
  let isOver = false;
  setTimeout(() => {
    isOver = true;
  }, count * 1000);
  while (!isOver) {
    await new Promise((resolve) => nextTask(resolve));
    jest.advanceTimersToNextTimer();
  }
}

export const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

export const never = () => new Promise<never>(() => {});
