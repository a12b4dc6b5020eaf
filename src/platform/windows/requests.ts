/**
 * What code anywhere in the app asks the person, one question after the other, for the component that
 * draws them. A question asked before that component is shown waits for it.
 */
export function createRequests<Request extends object>() {
  type Waiting = Request & { key: number };
  let waiting: readonly Waiting[] = [];
  let count = 0;
  const listeners = new Set<() => void>();

  function replace(next: readonly Waiting[]) {
    waiting = next;
    for (const listener of listeners) listener();
  }

  return {
    add: (request: Request) => replace([...waiting, { ...request, key: ++count }]),
    /** Answers whether it was still there: a busy phone hands over two taps before it has drawn anything anew. */
    remove(key: number) {
      const others = waiting.filter((request) => request.key !== key);
      const wasThere = others.length < waiting.length;
      replace(others);
      return wasThere;
    },
    current: () => waiting[0],
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}
