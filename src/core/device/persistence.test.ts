import { configureStore } from '@reduxjs/toolkit';
import { readRows, removeRows } from '@/platform/storage/storage';
import { createPersistence } from './persistence';

async function open() {
  await removeRows('');
  const notes = (state = '', action: { type: string; text?: string }) => action.text ?? state;
  const store = configureStore({ reducer: { notes } });
  const persistence = createPersistence(store, {
    slices: ['notes'],
    maps: [],
    soon: [],
    onUnreadable: jest.fn(),
    onWriteFailed: jest.fn(),
  });
  persistence.start();
  return { type: (text: string) => store.dispatch({ type: 'typed', text }), ...persistence };
}

test('a write that was under way when the app was left does not undo what was written then', async () => {
  const { type, write } = await open();
  // On a slow phone each row takes so long that the write lets the screen go first.
  let time = 0;
  const clock = jest.spyOn(performance, 'now').mockImplementation(() => (time += 100));
  type('Felt');
  const underWay = write();
  type('Felt strong');
  await Promise.all([write(true), underWay]);
  clock.mockRestore();
  expect(await readRows('main/')).toEqual([['main/notes', '"Felt strong"']]);
});

test('what is taken back while it is being written is not there at the next start', async () => {
  const { type, write } = await open();
  type('Felt');
  const underWay = write();
  type('');
  await Promise.all([write(true), underWay]);
  expect(await readRows('main/')).toEqual([['main/notes', '""']]);
});
