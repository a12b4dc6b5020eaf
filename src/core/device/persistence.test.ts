import { configureStore } from '@reduxjs/toolkit';
import { readRows } from '@/platform/storage/storage';
import { createPersistence } from './persistence';

test('a write that was under way when the app was left does not undo what was written then', async () => {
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
  // On a slow phone each row takes so long that the write lets the screen go first.
  let time = 0;
  jest.spyOn(performance, 'now').mockImplementation(() => (time += 100));

  store.dispatch({ type: 'typed', text: 'Felt' });
  const underWay = persistence.write();
  store.dispatch({ type: 'typed', text: 'Felt strong' });
  await Promise.all([persistence.write(true), underWay]);
  expect(await readRows('main/')).toEqual([['main/notes', '"Felt strong"']]);
});
