/*
 * Runs the editor hook against a fake server and looks at two results: when the form closes, and
 * what the cached exercise list holds afterwards. In both tests the server's answers are set
 * first, the list is loaded so that there is a cache to change, and only then is the hook rendered
 * and used.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { serverDataStore } from '@/core/server/serverData';
import { type ExerciseListItem, libraryData } from '@/library/api';
import { alerts } from '@/platform/windows/dialog';
import { useEditor } from './useEditor';

jest.mock('@/core/logger');

const LUNGE = { id: 5, title: 'Lunge', isCircuit: false } as ExerciseListItem;

test('a form stays until its item is deleted, or it would close what was opened meanwhile; then no list offers it', async () => {
  // Holds back the answer to the deletion until `resolve` is called, so that the test can act
  // while it is under way.
  const { promise, resolve } = Promise.withResolvers<void>();
  const server = fakeServer();
  server.answer('DELETE v5/exercises/5', { after: promise });
  server.answer('GET v5/users/exercises', { body: [LUNGE] }, { isLost: true });
  const { exerciseList } = libraryData.endpoints;
  const asked = { teamId: 1, userId: 7, exercisesOnly: true, completedOnly: false };
  await serverDataStore.dispatch(exerciseList.initiate(asked));
  const close = jest.fn();
  const { result } = renderHook(() => useEditor('Library', close, () => {}), {
    wrapper: ({ children }) => <Provider store={getStore()}>{children}</Provider>,
  });
  act(() => result.current.remove(LUNGE));
  const question = alerts.current();
  // Taken away before its button is pressed: any alert found later must come from `discard`.
  alerts.remove(question.key);
  act(() => void question.buttons[1].onPress?.());
  act(() => result.current.discard());
  expect(alerts.current()).toBeUndefined();
  resolve();
  await waitFor(() => expect(close).toHaveBeenCalledTimes(1));
  expect(exerciseList.select(asked)(serverDataStore.getState()).data).toEqual([]);
});

test('what the server has made at a first call, whose answer was lost, is listed once after the second', async () => {
  const server = fakeServer();
  server.answer('GET v5/users/exercises', { body: [LUNGE] });
  const { exerciseList } = libraryData.endpoints;
  // The same arguments load the list and select it, since they identify the cache entry. User 8
  // keeps it apart from the first test's entry.
  const asked = { teamId: 1, userId: 8, exercisesOnly: true, completedOnly: false };
  await serverDataStore.dispatch(exerciseList.initiate(asked));
  const close = jest.fn();
  const { result } = renderHook(() => useEditor('Library', close, () => {}), {
    wrapper: ({ children }) => <Provider store={getStore()}>{children}</Provider>,
  });
  // The answer is an item that the list has already, so adding it blindly would give two.
  await act(() => result.current.save('exercise', true, async () => ({ data: LUNGE })));
  expect(close).toHaveBeenCalledTimes(1);
  expect(exerciseList.select(asked)(serverDataStore.getState()).data).toEqual([LUNGE]);
});
