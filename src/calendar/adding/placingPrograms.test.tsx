/*
 * Tests how programs and copies of sessions get onto calendars, by running the hooks behind the
 * pickers and the new program window without drawing them. Requests go to a fake server, whose
 * recorded calls show which calendars were asked for and with what dates. The hooks and the tests
 * use the same store, so a test can set up a filter beforehand and read feedback and dismissals
 * afterwards. Failures are looked for in the dialogs, successes in `userFeedback`.
 */
import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ACTIONS as USER_ACTIONS } from '@/core/user/user';
import { alerts } from '@/platform/windows/dialog';
import { occupy } from '@/platform/windows/occupation';
import '@/platform/device/withResolvers';
import { setTeamFilter } from '@/training/training';
import { useCalendarPicker } from './useCalendarPicker';
import { useDateRange } from './useDateRange';
import { useNewProgramModal } from './useNewProgramModal';

const DAY = '2024-03-04';
/**
 * The first two are team ids and the last is an athlete's id; the tests select them through
 * different functions.
 */
const [VARSITY, MORNING, KIM] = [12, 13, 40];

const server = fakeServer();
const { dispatch, getState } = getStore();

/**
 * Just enough navigation for the hooks: a screen that has the focus and never reports a change.
 */
const screen = { isFocused: () => true, addListener: () => () => {} };

const wrapper = ({ children }: { children: ReactNode }) => (
  <NavigationContext value={screen as unknown as NavigationProp<ParamListBase>}>
    <Provider store={getStore()}>{children}</Provider>
  </NavigationContext>
);

/** The dialog that is open, closed. */
function readDialog() {
  // Reading also removes the dialog, so a later check cannot be met by a message that was already
  // read.
  const dialog = alerts.current();
  if (dialog) alerts.remove(dialog.key);
  return dialog?.message;
}

beforeEach(() => {
  server.reset();
  dispatch({ type: 'RESET_ALL' });
  dispatch({ type: USER_ACTIONS.INITIALIZED, value: { id: 1, personalTeam: { id: 7 } } });
});

test('the dates stay a program’s length apart, whichever is chosen', () => {
  // Six weeks are 42 days: from 4 March that leads to 15 April. Choosing 1 May as the end moves
  // the start back by the same 42 days, to 20 March.
  const { result } = renderHook(() => useDateRange(6, DAY));
  expect(result.current.endDate).toBe('2024-04-15');
  act(() => result.current.onEndDateChange('2024-05-01'));
  expect(result.current).toMatchObject({ startDate: '2024-03-20', endDate: '2024-05-01' });
});

test('a coach hears which calendars took a program; the others stay selected', async () => {
  const close = jest.fn();
  const call = 'POST v5/addProgramToCalendar';
  // Of the calendars, the second chosen one refuses it.
  server.answer(call, {}, { status: 404 }, {});
  const base = { addition: { kind: 'program', calendarId: 61 }, title: 'Base', lengthWeeks: 6 } as const;
  const { result } = renderHook(() => useCalendarPicker(base, DAY, close), { wrapper });
  // With nothing selected, no request may go out.
  await act(() => result.current.addToCalendars());
  expect(server.callsOf(call)).toEqual([]);

  act(() => result.current.selectTeam(VARSITY));
  act(() => result.current.selectTeam(MORNING));
  act(() => result.current.selectAthlete(KIM));
  await act(() => result.current.addToCalendars());
  // An athlete's calendar is the one that the coach shares with them.
  const sent = server.callsOf(call).map(({ body = '' }) => JSON.parse(body));
  expect(sent).toEqual(
    [VARSITY, MORNING, 900].map((toCalendarId) => ({ fromCalendarId: 61, toCalendarId, startDate: DAY })),
  );
  // Three calendars were asked and the second refused, hence 2 of 3, followed by the explanation
  // of the failure.
  expect(readDialog()).toContain('Base was added to 2 of 3 calendars. It is no longer there.');
  // Only the calendar that refused stays selected, so pressing again does not add the program
  // twice to the others. The picker stays open for that.
  expect(result.current).toMatchObject({ selectedTeamIds: [MORNING], selectedAthleteIds: [] });
  expect(close).not.toHaveBeenCalled();

  // This time one calendar is asked and takes the program, so the message counts 1 and the picker
  // closes, for the first time.
  await act(() => result.current.addToCalendars());
  expect(getState().userFeedback).toMatchObject({
    message: 'Base added to 1 calendar',
    status: 'success',
  });
  expect(close).toHaveBeenCalledTimes(1);
});

test('a copy of a session goes to the calendars that a coach chooses', async () => {
  const call = 'POST v5/programWorkouts/5/paste';
  server.answer(call, {}, {});
  // The session stands on calendar 7, so the copy placed there is published at once, while the
  // copy for the other team is not.
  const copy = { addition: { kind: 'copy', programWorkoutId: 5, calendarId: 7 }, title: 'Squats' } as const;
  const { result } = renderHook(() => useCalendarPicker(copy, DAY, () => {}), { wrapper });
  act(() => result.current.selectTeam(VARSITY));
  act(() => result.current.selectTeam(7));
  await act(() => result.current.addToCalendars());
  expect(server.callsOf(call).map(({ body = '' }) => JSON.parse(body))).toEqual([
    { teamId: VARSITY, date: DAY, isPublished: false },
    { teamId: 7, date: DAY, isPublished: true },
  ]);
});

test('a new program is offered until it is placed', async () => {
  // The clock starts two seconds before midnight on 1 February, as months count from 0. The offer
  // appears after midnight, so its dates must begin on 2 February and not on the day the hook was
  // mounted. Four weeks are 28 days, which in the leap year 2024 end on 1 March.
  jest.useFakeTimers({ now: new Date(2024, 1, 1, 23, 59, 58) });
  const offer = { teamId: 61, teamName: 'Peak', coachFullName: 'Dana Brooks', teamLogo: null, duration: 4 };
  // The offered program's own team, 61, is among the filtered ones, so that placing it can be seen
  // to take it out again.
  dispatch(setTeamFilter([12, 61]));
  const answered = Promise.withResolvers<void>();
  server.answer('GET v5/programs/new', { body: offer, after: answered.promise });
  const { result, unmount } = renderHook(useNewProgramModal, { wrapper });
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(server.callsOf('GET v5/programs/new')).toHaveLength(1);

  // A menu is opened while the answer is on its way.
  const closeMenu = occupy();
  await act(async () => answered.resolve());
  // The offer has arrived but must wait, for the menu still occupies the screen.
  expect(result.current.isVisible).toBe(false);
  closeMenu();
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(result.current).toMatchObject({
    isVisible: true,
    program: offer,
    dateRange: { startDate: '2024-02-02', endDate: '2024-03-01' },
  });

  act(() => result.current.dateRange.onStartDateChange(DAY));
  const place = `PUT 1.0/athlete/programming/updatePersonalCalendar/61/${DAY}/0`;
  // The first attempt is refused and the second succeeds. After the refusal the offer must stay
  // visible and not count as dismissed, or the program could not be tried again.
  server.answer(place, { status: 500 }, { body: { id: 5, start_date: DAY } });
  await act(() => result.current.submitProgramDate());
  expect(readDialog()).toContain('Peak was not added.');
  expect(result.current.isVisible).toBe(true);
  expect(getState().hasDismissedNewProgram).toEqual([]);

  await act(() => result.current.submitProgramDate());
  expect(result.current.isVisible).toBe(false);
  expect(getState().hasDismissedNewProgram).toMatchObject([{ teamId: 61 }]);
  // The program was filtered out of the calendar, and is shown again.
  expect(getState().training.filtered).toEqual([12]);

  // The dismissal lives in the store and not in the hook, so a freshly mounted hook must not offer
  // the program again.
  unmount();
  const later = renderHook(useNewProgramModal, { wrapper });
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(later.result.current.isVisible).toBe(false);
  jest.useRealTimers();
});
