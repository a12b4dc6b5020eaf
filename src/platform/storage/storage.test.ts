/**
 * Tests the storage module against IndexedDB and `localStorage`, through page loads, lost
 * connections and writes cut short. Each `openPage` gives a copy with fresh module state, while
 * the stored rows stay, so one copy can look for what another has left. Spies make single browser
 * calls fail, and are taken off before a later page has to work normally. Rows for the last moment
 * lie in `localStorage` under `rowsOfLastMoment`, as JSON pairs of key and text.
 */
type Storage = typeof import('./storage');

/** The module as the next page loads it. */
function openPage(): Storage {
  // Without this, `require` would return the cached module, with the connection and variables of
  // the page before.
  jest.resetModules();
  return require('./storage');
}

test.each([
  'InvalidStateError',
  'UnknownError', // after the page was asleep
])('goes on after the browser has closed the database with an %s', async (name) => {
  const { getItem, setItem } = openPage();
  await setItem('a', 'before');
  // Taken before the spy replaces it: otherwise the call below would run into the spy again,
  // without end.
  const { transaction } = IDBDatabase.prototype;
  let closed: IDBDatabase | undefined;
  const refusing = jest.spyOn(IDBDatabase.prototype, 'transaction').mockImplementation(function (
    this: IDBDatabase,
    ...args
  ) {
    // The first connection that is used counts as the closed one and keeps failing, so only a
    // newly opened one gets through.
    closed ??= this;
    if (this === closed) throw new DOMException('The connection is lost.', name);
    return transaction.apply(this, args);
  });
  // Both writes start before either is done, and the later one must still win.
  await Promise.all(['soon after', 'after'].map((text) => setItem('a', text)));
  expect(await getItem('a')).toBe('after');
  refusing.mockRestore();
});

test('reads all rows of a prefix, however many, and no others', async () => {
  const { readRows, writeRows } = openPage();
  // The numbers run from 100 to 999, all with three digits, so the order of the keys as text is
  // also that of the array.
  const keys = Array.from({ length: 900 }, (_, i) => `many/${i + 100}`);
  // In the order of keys, "man" comes just before the prefix and "manz" after all its rows.
  await writeRows(new Map([...keys, 'man', 'manz'].map((key) => [key, key])));
  expect((await readRows('many/')).map(([key]) => key)).toEqual(keys);
});

test('a row counts as lost when the browser cannot find its text, not when a connection ends while it is read', async () => {
  const { readRows, writeRows } = openPage();
  await writeRows(new Map(['a', 'b', 'c'].map((text) => [`row/${text}`, text])));
  const clone = structuredClone;
  const failWith = (errors: Record<string, string>) =>
    jest.spyOn(globalThis, 'structuredClone').mockImplementation((value) => {
      const name = errors[String(value)];
      if (name) throw new DOMException('It cannot be read', name);
      return clone(value);
    });
  const read = () => readRows('row/').then((rows) => rows.map(([, text]) => text).join());
  failWith({ b: 'DataError' });
  // The lost row keeps its place in the list: `join` writes a missing text as nothing between the
  // commas.
  expect(await read()).toBe('a,,c');
  failWith({ b: 'DataError', c: 'AbortError' });
  await expect(read()).rejects.toThrow('It cannot be read');
  // As long as none can be read, all of them may still be there.
  failWith({ a: 'DataError', b: 'DataError', c: 'DataError' });
  await expect(read()).rejects.toThrow('It cannot be read');
  jest.restoreAllMocks();
});

test('rows of a page that ended in the middle of writing are there on the next one', async () => {
  const dying = openPage();
  await dying.setItem('kept', 'old');
  // The browser takes the rows, and drops them with the page.
  const dropped = jest.spyOn(IDBDatabase.prototype, 'transaction').mockImplementation(() => {
    throw new DOMException('Gone with the page', 'AbortError');
  });
  await expect(dying.writeRowsAndLeave(new Map([['kept', 'new']]))).rejects.toThrow();
  dropped.mockRestore();

  expect(await openPage().readRows('kept')).toEqual([['kept', 'new']]);
  // Once only: later writes must not be undone by them.
  await openPage().setItem('kept', 'newer');
  // The page before last has already taken over "new". If it were kept, this page would put it
  // over "newer".
  expect(await openPage().readRows('kept')).toEqual([['kept', 'newer']]);
});

test('they wait for the next start where the browser refuses them once more', async () => {
  const log = jest.spyOn(console, 'error').mockImplementation();
  localStorage.setItem('rowsOfLastMoment', '[["kept","left"]]');
  // Only one `put` is refused; the next ones reach the real method.
  const refused = jest.spyOn(IDBObjectStore.prototype, 'put').mockImplementationOnce(() => {
    throw new DOMException('The disk is full', 'QuotaExceededError');
  });
  const page = openPage();
  // Until then the app reads the row that was left, not the older one in the database.
  expect(await page.readRows('kept')).toEqual([['kept', 'left']]);
  await page.setItem('another', 'taken');
  refused.mockRestore();
  log.mockRestore();
  expect(await openPage().getItem('kept')).toBe('left');
});

test('a damaged last moment keeps no other row from being read', async () => {
  const log = jest.spyOn(console, 'error').mockImplementation();
  await openPage().setItem('kept', 'whole');
  localStorage.setItem('rowsOfLastMoment', '[["kept","bro');
  expect(await openPage().readRows('kept')).toEqual([['kept', 'whole']]);
  await openPage().readRows('kept');
  // Two pages were opened after the damage, but only one may report it.
  expect(log).toHaveBeenCalledTimes(1);
  log.mockRestore();
});

test('a page that was hidden and lives on leaves nothing behind to undo its later writes', async () => {
  const page = openPage();
  await page.writeRowsAndLeave(new Map([['kept', 'hidden']]));
  await page.setItem('kept', 'shown again');
  expect(await openPage().readRows('kept')).toEqual([['kept', 'shown again']]);
});

test('what a closed tab has left outlives the next one, and undoes nothing that was changed since', async () => {
  const open = openPage();
  // One key for each case: "logged" is written again later, "of/user" is removed by its prefix,
  // and "other" stays untouched, so only there the left text counts.
  await open.writeRows(new Map(['logged', 'of/user', 'other'].map((key) => [key, 'old'])));
  const left = ['logged', 'of/user', 'other'].map((key) => [key, 'left']);
  localStorage.setItem('rowsOfLastMoment', JSON.stringify(left));
  await open.writeRowsAndLeave(new Map([['logged', 'since']]));
  await open.removeRows('of/');

  const next = openPage();
  expect(await Promise.all(['logged', 'of/user', 'other'].map(next.getItem))).toEqual([
    'since',
    null,
    'left',
  ]);
});
