import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import type { ExerciseListItem } from '@/library/api';
import { alerts } from '@/platform/windows/dialog';
import { useEditor } from './useEditor';

jest.mock('@/core/logger');

test('a form stays until its item is deleted: later it would close what was opened meanwhile', async () => {
  const { promise, resolve } = Promise.withResolvers<void>();
  fakeServer().answer('DELETE v5/exercises/5', { after: promise });
  const close = jest.fn();
  const { result } = renderHook(() => useEditor('Library', close, () => {}), {
    wrapper: ({ children }) => <Provider store={getStore()}>{children}</Provider>,
  });
  act(() => result.current.remove({ id: 5, title: 'Lunge', isCircuit: false } as ExerciseListItem));
  const question = alerts.current();
  alerts.remove(question.key);
  act(() => void question.buttons[1].onPress?.());
  act(() => result.current.discard());
  expect(alerts.current()).toBeUndefined();
  resolve();
  await waitFor(() => expect(close).toHaveBeenCalledTimes(1));
});
