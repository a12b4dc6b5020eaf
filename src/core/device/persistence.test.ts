/*
 * Runs the persistence of a one-slice store against the platform's storage, and checks that
 * overlapping writes and unreadable rows lose nothing. Each test opens its own store, but the rows
 * are shared, so they are removed before each one.
 */
import { configureStore } from '@reduxjs/toolkit';
import { waitFor } from '@testing-library/react';
import { readRows, removeRows, setItem } from '@/platform/storage/storage';
import { createPersistence } from './persistence';

function open() {
  const notes = (state = '', action: { type: string; text?: string }) => action.text ?? state;
  const store = configureStore({ reducer: { notes } });
  const onReadLate = jest.fn();
  const persistence = createPersistence(store, {
    slices: ['notes'],
    maps: [],
    soon: [],
    tryOn: jest.fn(),
    getUnsent: () => ({ owner: '12', records: store.getState() }),
    onReadLate,
    onUnreadable: jest.fn(),
    onWriteFailed: jest.fn(),
  });
  return { type: (text: string) => store.dispatch({ type: 'typed', text }), onReadLate, ...persistence };
}

beforeEach(() => removeRows(''));

test('a write that was under way when the app was left does not undo what was written then', async () => {
  const { start, type, write } = open();
  start();
  // On a slow phone each row takes so long that the write lets the screen go first.
  let time = 0;
  // Each reading is 100 ms after the last, above the 25 ms block, so the first write pauses with
  // 'Felt' in hand. The leaving write overtakes it, and on waking it gives up.
  const clock = jest.spyOn(performance, 'now').mockImplementation(() => (time += 100));
  type('Felt');
  const underWay = write();
  type('Felt strong');
  await Promise.all([write(true), underWay]);
  clock.mockRestore();
  expect(await readRows('main/')).toEqual([['main/notes', '"Felt strong"']]);
});

test('what is taken back while it is being written is not there at the next start', async () => {
  const { start, type, write } = open();
  start();
  type('Felt');
  const underWay = write();
  // The store is back at its starting value, but 'Felt' is still among the states being written.
  // Comparing with that one too is what makes the second write store the empty text.
  type('');
  await Promise.all([write(true), underWay]);
  expect(await readRows('main/')).toEqual([['main/notes', '""']]);
});

test('rows that cannot be read stay, with what is new beside them, until they can', async () => {
  await setItem('main/notes', '"Of before"');
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  const { restore, start, type, write, onReadLate } = open();
  const read = jest.spyOn(IDBObjectStore.prototype, 'getAllKeys').mockImplementation(() => {
    throw new DOMException('Failed to read large IndexedDB value', 'DataError');
  });
  await restore();
  start();
  type('Felt');
  await write();
  read.mockRestore();
  log.mockRestore();
  // The row's name ends with the time at which the persistence was created, so only its beginning
  // can be compared.
  const beside = ['unsent/12/', '{"notes":"Felt'].map(expect.stringContaining);
  expect(await readRows('')).toEqual([['main/notes', '"Of before"'], beside]);

  // The app is left while the old rows are being read.
  const underWay = write();
  type('Felt strong');
  // Leaving does not wait for the old rows, so they still count as unread and `main/notes` must
  // not be among what is written.
  const left = write(true);
  expect(localStorage.getItem('rowsOfLastMoment')).not.toContain('main/notes');
  await Promise.all([left, underWay]);
  expect(onReadLate.mock.calls).toEqual([[{ notes: 'Of before' }]]);
  // Reading the old rows schedules one more write 300 ms later, hence the waiting. Once they are
  // read, the state takes their place and the row beside them is removed.
  await waitFor(async () => expect(await readRows('')).toEqual([['main/notes', '"Felt strong"']]));
});
