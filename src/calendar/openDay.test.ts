/*
 * Checks that a session of an athlete opens that athlete's calendar on its day if it is still
 * wanted when the server answers, and changes nothing otherwise.
 */
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import '@/platform/device/withResolvers';
import { selectViewedAthleteId } from '@/training/coachContext';
import { openDayOfSession } from './openDay';

const server = fakeServer();
const { dispatch, getState } = getStore();
const DAY = '2026-03-02';

test.each([true, false])('the day of an athlete opens while it is still wanted: %s', async (isWanted) => {
  // Both cases share one store, and the first leaves athlete 40 open.
  dispatch({ type: 'RESET_ALL' });
  // Holds the answer back, so that the wish can change while the request is under way.
  const answered = Promise.withResolvers<void>();
  server.answer('GET v5/calendars/athletes/40/coachAthleteTeam', {
    body: { id: 900, title: 'Kim', logo: null },
    after: answered.promise,
  });
  // The callback reads this variable at the time it is called, so it sees the value set below.
  let isFocused = true;
  const opened = dispatch(openDayOfSession({ athleteId: 40, teamId: 12, dateString: DAY }, () => isFocused));
  isFocused = isWanted;
  answered.resolve();
  await opened;
  expect(selectViewedAthleteId(getState())).toBe(isWanted ? 40 : undefined);
  expect(getState().calendarDates.selectedDate === DAY).toBe(isWanted);
});
