import Storage from 'expo-sqlite/kv-store';

// Writes wait for each other: two transactions at once would lock each other out.
let lastWrite: Promise<unknown> = Promise.resolve();

function inTurn(write: () => Promise<unknown>) {
  const written = lastWrite.then(write).then(() => {});
  lastWrite = written.catch(() => {});
  return written;
}

export const getItem = (key: string) => Storage.getItemAsync(key);

export const setItem = (key: string, text: string) => inTurn(() => Storage.setItemAsync(key, text));

export const removeItem = (key: string) => inTurn(() => Storage.removeItemAsync(key));

/** Every row whose key starts with the prefix. */
export async function readRows(prefix: string): Promise<[key: string, text: string][]> {
  const keys = (await Storage.getAllKeysAsync()).filter((key) => key.startsWith(prefix));
  const rows = await Storage.multiGet(keys);
  return rows.filter((row): row is [string, string] => row[1] !== null);
}

/** Sets the rows, and removes those whose text is null. */
export function writeRows(rows: ReadonlyMap<string, string | null>) {
  const set = [...rows].filter((row): row is [string, string] => row[1] !== null);
  const removed = [...rows].filter(([, text]) => text === null).map(([key]) => key);
  return inTurn(async () => {
    // Should the phone die in between, a moved row exists twice rather than not at all.
    if (set.length > 0) await Storage.multiSet(set);
    if (removed.length > 0) await Storage.multiRemove(removed);
  });
}

/** For the last moment before the app may be ended: phones let it finish. */
export const writeRowsAndLeave = writeRows;

/** Removes every row whose key starts with the prefix. */
export const removeRows = (prefix: string) =>
  inTurn(async () => {
    const keys = (await Storage.getAllKeysAsync()).filter((key) => key.startsWith(prefix));
    await Storage.multiRemove(keys);
  });
