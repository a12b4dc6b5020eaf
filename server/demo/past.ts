import { clock } from '../rules/dates.ts';

/** People of the demo act by the rules that hold for everybody, at the time at which they did. */
export function actingAt<Result>(moment: number, act: () => Result): Result {
  const { read } = clock;
  clock.read = () => moment * 1000;
  try {
    return act();
  } finally {
    clock.read = read;
  }
}
