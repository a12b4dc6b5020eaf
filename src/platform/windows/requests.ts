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
    remove: (key: number) => replace(waiting.filter((request) => request.key !== key)),
    current: () => waiting[0],
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}
