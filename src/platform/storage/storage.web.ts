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

/** Not all at once: years of training in one answer would hold up the screen. Nor few: each answer takes its time. */
const ROWS_AT_ONCE = 64;

export async function readRows(prefix: string): Promise<[key: string, text: string][]> {
  const found: [key: string, text: string][] = [];
  let range = startingWith(prefix);
  let hasMore = true;
  while (hasMore) {
    const [keys, texts] = await use('readonly', (rows) =>
      Promise.all([
        promisifyRequest(rows.getAllKeys(range, ROWS_AT_ONCE)),
        promisifyRequest(rows.getAll(range, ROWS_AT_ONCE)),
      ]),
    );
    found.push(...keys.map((key, i): [string, string] => [String(key), texts[i]]));
    hasMore = keys.length === ROWS_AT_ONCE;
    if (hasMore) range = IDBKeyRange.bound(keys[keys.length - 1], range.upper, true);
  }
  return found;
}

export const writeRows = (changes: ReadonlyMap<string, string | null>): Promise<void> =>
  use('readwrite', (rows) => {
    for (const [key, text] of changes) {
      if (text === null) rows.delete(key);
      else rows.put(text, key);
    }
    return promisifyRequest(rows.transaction);
  });

export const removeRows = (prefix: string): Promise<void> =>
  use('readwrite', (rows) => {
    rows.delete(startingWith(prefix));
    return promisifyRequest(rows.transaction);
  });

const LEFT_ROWS = 'rowsOfLastMoment';

/**
 * Writes while the page is being left. The browser may drop the database's work with the page, so the rows are
 * put down twice: the second place is small, but done with at once.
 */
export async function writeRowsAndLeave(changes: ReadonlyMap<string, string | null>) {
  const rows = JSON.stringify([...changes]);
  try {
    localStorage.setItem(LEFT_ROWS, rows);
  } catch {}
  await writeRows(changes);
  // Still here: what follows would be undone by these rows.
  if (localStorage.getItem(LEFT_ROWS) === rows) localStorage.removeItem(LEFT_ROWS);
}

async function writeLeftRows() {
  const rows = localStorage.getItem(LEFT_ROWS);
  if (rows === null) return;
  await writeRows(new Map(JSON.parse(rows)));
}

// Nobody waits for them: the database does its work in turn, so whatever is read later finds them. Damaged ones must
// not keep the other rows from being read, now and at every later start.
writeLeftRows()
  .catch(() => console.error('The last changes of the page before are lost'))
  .finally(() => localStorage.removeItem(LEFT_ROWS));
