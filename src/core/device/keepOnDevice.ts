import { console } from '@/core/logger';

type DeviceStorage = {
  getItem: (key: string) => Promise<string | null>;
  setItem: (key: string, text: string) => Promise<void>;
  removeItem: (key: string) => Promise<void>;
};

type Store<State> = { getState: () => State; subscribe: (listener: () => void) => unknown };

/** The last write of each key. A value waits for its own earlier writes, not for those of other keys. */
const lastWrites = new Map<string, Promise<void>>();

/** Ends when every change so far has reached the device. A restart waits for it. */
export const whenKept = () => Promise.all(lastWrites.values());

/**
 * Brings one value of a small store back from the device, then writes it there at each change. Ends when the
 * value is back, also when there is none or it cannot be read.
 */
export async function keepOnDevice<State, Value>(
  storage: DeviceStorage,
  key: string,
  store: Store<State>,
  select: (state: State) => Value | null,
  restore: (value: Value) => void,
) {
  try {
    const stored = await storage.getItem(key);
    if (stored !== null) restore(JSON.parse(stored));
  } catch {
    // The error itself is not logged: it quotes the stored text, which may be the session with its token.
    console.error(`What is stored as "${key}" cannot be read`);
  }

  let kept = select(store.getState());
  store.subscribe(() => {
    const value = select(store.getState());
    if (value === kept) return;
    kept = value;
    const write = Promise.resolve(lastWrites.get(key))
      .then(() => (value === null ? storage.removeItem(key) : storage.setItem(key, JSON.stringify(value))))
      .catch((error) => console.error(`"${key}" cannot be written`, error));
    lastWrites.set(key, write);
  });
}
