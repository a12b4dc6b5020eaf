import { createStore, promisifyRequest, type UseStore } from 'idb-keyval';

const open = () => createStore('vantorix', 'rows');

let database = open();

/** The errors of a connection that the browser has closed, or has lost while the page was asleep. */
const CLOSED = ['InvalidStateError', 'UnknownError'];

// Browsers close a connection that they think idle, some without a word: then open it again.
const use: UseStore = async (mode, work) => {
  const used = database;
  try {
    return await used(mode, work);
  } catch (error) {
    if (!(error instanceof DOMException) || !CLOSED.includes(error.name)) throw error;
    // All calls that have failed share one new connection, which does their work in the order in which it came.
    if (database === used) database = open();
    return database(mode, work);
  }
};

const startingWith = (prefix: string) => IDBKeyRange.bound(prefix, `${prefix}\uffff`);

export const getItem = (key: string): Promise<string | null> =>
  use('readonly', async (rows) => (await promisifyRequest(rows.get(key))) ?? null);

export const setItem = (key: string, text: string) => writeRows(new Map([[key, text]]));

export const removeItem = (key: string) => writeRows(new Map([[key, null]]));

/** Stands for a text that the browser has lost. */
const LOST = '';

/** Years of training in one answer would hold up the screen. */
const ROWS_IN_ANSWER = 64;

type Rows = [key: string, text: string][];

const readTogether = (prefix: string) =>
  use('readonly', async (rows): Promise<Rows> => {
    const keys = await promisifyRequest(rows.getAllKeys(startingWith(prefix)));
    const answers: Promise<string[]>[] = [];
    // All are asked for at once: the database works on while the page is busy with an answer.
    for (let first = 0; first < keys.length; first += ROWS_IN_ANSWER) {
      const last = Math.min(first + ROWS_IN_ANSWER, keys.length) - 1;
      answers.push(promisifyRequest(rows.getAll(IDBKeyRange.bound(keys[first], keys[last]))));
    }
    const texts = (await Promise.all(answers)).flat();
    return keys.map((key, index) => [String(key), texts[index]]);
  });

/**
 * Browsers keep a long text in a file of its own. Where that is lost, the row can never be read again, and every answer fails
 * that holds it. Here each row is read in a transaction of its own, as a failed request ends its transaction.
 */
async function readOneByOne(prefix: string, failure: unknown) {
  const keys = await use('readonly', (rows) => promisifyRequest(rows.getAllKeys(startingWith(prefix))));
  const read = (key: IDBValidKey) =>
    getItem(String(key)).catch((error) => {
      // The browser has ended the transaction, as when it closes the database. The row may be whole.
      if (error.name === 'AbortError') throw error;
      return LOST;
    });
  const texts = await Promise.all(keys.map(read));
  // Where none can be read, as on a full disk, they may all be there later.
  if (texts.every((text) => text === LOST)) throw failure;
  return keys.flatMap((key, index): Rows => {
    const text = texts[index];
    return text === null ? [] : [[String(key), text]];
  });
}

/** Every row whose key starts with the prefix. One that can never be read again has an empty text. */
export async function readRows(prefix: string): Promise<Rows> {
  const stored = await readTogether(prefix).catch((error) => readOneByOne(prefix, error));
  if (await areLeftRowsStored) return stored;
  const rows = new Map(stored);
  for (const [key, text] of readLeftRows()) {
    if (text === null) rows.delete(key);
    else if (key.startsWith(prefix)) rows.set(key, text);
  }
  return [...rows];
}

/** Thousands in one go would hold up the screen. */
const ROWS_IN_ONE_GO = 400;

export const writeRows = (changes: ReadonlyMap<string, string | null>, mostInOneGo = ROWS_IN_ONE_GO) =>
  change(
    (key) => changes.has(key),
    async (rows) => {
      let count = 0;
      for (const [key, text] of changes) {
        const request: IDBRequest = text === null ? rows.delete(key) : rows.put(text, key);
        count += 1;
        // The page can go on in between. All rows are still written in one transaction.
        if (count % mostInOneGo === 0) await promisifyRequest(request);
      }
      await promisifyRequest(rows.transaction);
    },
  );

export const removeRows = (prefix: string) =>
  change(
    (key) => key.startsWith(prefix),
    (rows) => {
      rows.delete(startingWith(prefix));
      return promisifyRequest(rows.transaction);
    },
  );

const LEFT_ROWS = 'rowsOfLastMoment';

const readLeftRows = (): [key: string, text: string | null][] =>
  JSON.parse(localStorage.getItem(LEFT_ROWS) ?? '[]');

/**
 * Changes rows, and takes them out of what `writeRowsAndLeave` has put down for the next start: the page that did so may
 * live on, or another tab, and at the next start the older rows would undo this change.
 */
async function change(isChanged: (key: string) => boolean, work: (rows: IDBObjectStore) => Promise<void>) {
  const left = localStorage.getItem(LEFT_ROWS);
  await use('readwrite', work);
  // What was put down while the database was writing is newer than this change, and stays.
  if (left === null || left !== localStorage.getItem(LEFT_ROWS)) return;
  const others = JSON.parse(left).filter(([key]: [string]) => !isChanged(key));
  if (others.length > 0) localStorage.setItem(LEFT_ROWS, JSON.stringify(others));
  else localStorage.removeItem(LEFT_ROWS);
}

/**
 * Writes while the page is being left. The browser may drop the database's work with the page, so the rows are
 * put down twice: the second place is small, but done with at once.
 */
export async function writeRowsAndLeave(changes: ReadonlyMap<string, string | null>) {
  try {
    // Another page may have left some that are not in the database yet.
    const rows = new Map([...readLeftRows(), ...changes]);
    localStorage.setItem(LEFT_ROWS, JSON.stringify([...rows]));
  } catch {}
  // All in one go: a page that is being closed has no time for pauses.
  await writeRows(changes, Number.POSITIVE_INFINITY);
}

async function writeLeftRows() {
  const rows = readLeftRows();
  if (rows.length > 0) await writeRows(new Map(rows));
}

/**
 * False when the database has refused the rows of the page before, as on a full disk. They stay where they were left until
 * the next start, and are read from there: otherwise the first change of such a row would be written over what they hold.
 */
const areLeftRowsStored = writeLeftRows().then(
  () => true,
  (error) => {
    console.error('The last changes of the page before are not in the database');
    // Rows that can't be read would make each later write fail, too, as `change` reads them.
    if (error instanceof SyntaxError) localStorage.removeItem(LEFT_ROWS);
    return false;
  },
);
