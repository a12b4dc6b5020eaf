import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { formatDate } from '@/common/time';
import { alerts } from '@/platform/dialog';
import { setAthleteContext } from '@/training/coachContext';
import { copyProgramWorkout, deleteProgramWorkout, moveProgramWorkout } from './programWorkoutChanges';

const [MONDAY, FRIDAY] = ['2024-03-11', '2024-03-15'];
const PLAN = 101;

const server = fakeServer();
const { dispatch, getState } = getStore();

const openCalendarOf = (id: number) =>
  dispatch(
    setAthleteContext(id, {
      id,
      firstName: 'Ana',
      lastName: 'Diaz',
      fullName: 'Ana Diaz',
      imageProfile: null,
      team: { id: id + 1000 },
    }),
  );

test.each([
  ['moved', () => dispatch(moveProgramWorkout(PLAN, MONDAY, FRIDAY))],
  ['copied', () => dispatch(copyProgramWorkout(PLAN, 1040, FRIDAY))],
])('a session that is %s late belongs to the calendar that was open then', async (_, change) => {
  server.reset();
  openCalendarOf(40);
  const changing = change();
  openCalendarOf(50);
  expect(await changing).toBe(true);
  expect(formatDate(getState().ui.trainingView.selectedDate)).toBe(formatDate(new Date()));
  const loads = server.calls.filter(({ call }) => call.startsWith('GET 3.0/coach/athlete/programworkout'));
  expect(new Set(loads.map(({ call }) => call.split('/').pop()))).toEqual(new Set(['40']));

  await change();
  expect(formatDate(getState().ui.trainingView.selectedDate)).toBe(FRIDAY);
  dispatch({ type: 'RESET_ALL' });
});

test('a session that somebody else has deleted already is deleted', async () => {
  server.reset();
  server.answer(`DELETE v5/programWorkouts/${PLAN}`, { status: 404 }, { status: 500 });
  await dispatch(deleteProgramWorkout(PLAN, MONDAY));
  expect(alerts.current()).toBeUndefined();
  await dispatch(deleteProgramWorkout(PLAN, MONDAY));
  expect(alerts.current()?.title).toBe('Session Not Deleted');
});
