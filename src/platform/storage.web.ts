import { createStore, promisifyRequest, type UseStore } from 'idb-keyval';

const open = () => createStore('vantorix', 'rows');

let database = open();

// Browsers close a connection that they think idle, some without a word: then open it again.
const use: UseStore = async (mode, work) => {
  try {
    return await database(mode, work);
  } catch (error) {
    if (!(error instanceof DOMException) || error.name !== 'InvalidStateError') throw error;
    database = open();
    return database(mode, work);
  }
};

const startingWith = (prefix: string) => IDBKeyRange.bound(prefix, `${prefix}\uffff`);

export const getItem = (key: string): Promise<string | null> =>
  use('readonly', async (rows) => (await promisifyRequest(rows.get(key))) ?? null);

export const setItem = (key: string, text: string) => writeRows(new Map([[key, text]]));

export const removeItem = (key: string) => writeRows(new Map([[key, null]]));

export const readRows = (prefix: string): Promise<[key: string, text: string][]> =>
  use('readonly', async (rows) => {
    const [keys, texts] = await Promise.all([
      promisifyRequest(rows.getAllKeys(startingWith(prefix))),
      promisifyRequest(rows.getAll(startingWith(prefix))),
    ]);
    return keys.map((key, i) => [String(key), texts[i]]);
  });

export const writeRows = (changes: ReadonlyMap<string, string | null>): Promise<void> =>
  use('readwrite', (rows) => {
    for (const [key, text] of changes) {
      if (text === null) rows.delete(key);
      else rows.put(text, key);
    }
    // A page that is being closed hears no answer any more, and the browser would undo what is left open.
    rows.transaction.commit();
    return promisifyRequest(rows.transaction);
  });

export const removeRows = (prefix: string): Promise<void> =>
  use('readwrite', (rows) => {
    rows.delete(startingWith(prefix));
    return promisifyRequest(rows.transaction);
  });
