const LONGEST_TURN = 5000;

type Turn = { before: Promise<unknown>; end: () => void };

/** Lines up the calls of each caller in the order of their arrival. */
export function createTurns() {
  const lineOf = new Map<string, Promise<unknown>>();
  const turns = new WeakMap<object, Turn>();

  return {
    join(call: object, caller: string) {
      const { promise, resolve } = Promise.withResolvers<void>();
      // A body that is stuck on a lost connection must not block its sender's next calls.
      const timer = setTimeout(resolve, LONGEST_TURN);
      const before = lineOf.get(caller) ?? Promise.resolve();
      const line = Promise.all([before, promise]);
      lineOf.set(caller, line);
      line.then(() => {
        if (lineOf.get(caller) === line) lineOf.delete(caller);
      });
      turns.set(call, {
        before,
        end() {
          clearTimeout(timer);
          resolve();
        },
      });
    },
    wait: async (call: object) => turns.get(call)?.before,
    end: (call: object) => turns.get(call)?.end(),
  };
}
