/*
 * Runs the removal of a circuit through the hook, the confirming dialog and a fake server whose
 * first answer gets lost.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { alerts } from '@/platform/windows/dialog';
import { useRemoval } from './useRemoval';

const server = fakeServer();
const wrapper = ({ children }: { children: ReactNode }) => <Provider store={getStore()}>{children}</Provider>;

jest.spyOn(console, 'warn').mockImplementation(() => {});

test('a circuit is deleted though the first answer was lost', async () => {
  const call = 'DELETE v5/personalCalendar/workoutSets/610';
  // The request is sent again after the lost answer, and the 404 then means that the circuit is
  // already gone. That counts as success, so no feedback is left for the user.
  server.answer(call, { isLost: true }, { status: 404 });
  server.answer('GET 3.0/athlete/savedWorkout/100', { body: [] });
  const circuit = { workoutSetId: 610, title: 'Grace', sessionId: 100 };
  const { result } = renderHook(() => useRemoval({ circuit }), { wrapper });
  result.current.askFirst();
  // The second button is the one that confirms.
  act(() => void alerts.current().buttons[1].onPress?.());
  await waitFor(() => expect(result.current.isRemoving).toBe(false));
  expect(server.callsOf(call)).toHaveLength(2);
  expect(getStore().getState().userFeedback).toBeNull();
});
