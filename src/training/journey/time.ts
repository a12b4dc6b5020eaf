import { AsyncLocalStorage } from 'node:async_hooks';
import { setImmediate as nextTask } from 'node:timers';

// Time passes only as far as a test lets it.
jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask'] });

/** An app that runs somewhere. The clock there may be wrong. */
export type Running = { clockAheadMs: number; isOver: boolean; fetch: typeof fetch };

/** Says which app the running code belongs to, also in what follows later, such as a timer or an answer. */
export const running = new AsyncLocalStorage<Running>();

const { Date: TrueDate, setTimeout: startTimer } = globalThis;
export const trueNow = () => TrueDate.now();
const clockNow = () => trueNow() + (running.getStore()?.clockAheadMs ?? 0);

globalThis.Date = new Proxy(TrueDate, {
  construct: (_date, parts) => Reflect.construct(TrueDate, parts.length > 0 ? parts : [clockNow()]),
  get: (_date, name) => (name === 'now' ? clockNow : Reflect.get(TrueDate, name)),
});

globalThis.setTimeout = ((work: () => void, ms?: number) => {
  const app = running.getStore();
  return startTimer(
    AsyncLocalStorage.bind(() => app?.isOver || work()),
    ms,
  );
}) as typeof setTimeout;

globalThis.fetch = (address, options) => {
  const app = running.getStore();
  if (!app) throw new Error('Nobody knows which app has called');
  return app.fetch(address, options);
};

const standingStill = new Set<Promise<unknown>>();
const failures: unknown[] = [];

/**
 * For work outside of the app: however long it takes, to the app it takes no time. When it fails, the app never hears of it,
 * or it would try again and again: the test fails.
 */
export function inNoTime<Result>(work: Promise<Result>) {
  standingStill.add(work);
  return work
    .finally(() => standingStill.delete(work))
    .catch((failure) => {
      failures.push(failure);
      return never();
    });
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
    const [failure] = failures.splice(0);
    if (failure) throw failure;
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
