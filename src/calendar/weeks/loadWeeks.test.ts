import dayjs from 'dayjs';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { setVisibleDate } from '@/core/ui';
import { setAthleteContext } from '@/training/coachContext';
import { getWeekForAthlete } from '@/training/loading';
import { loadUnknownWeek, refreshWeeksInView } from './loadWeeks';

const ANA = { id: 40, firstName: 'Ana', lastName: 'Diaz', fullName: 'Ana Diaz', imageProfile: null };

const server = fakeServer();
const { dispatch } = getStore();

test('an athlete’s week that is on the device from before is loaded again with its plans', async () => {
  dispatch(setAthleteContext(ANA.id, { ...ANA, team: { id: 900 } }));
  await dispatch(getWeekForAthlete(0, ANA.id));
  server.reset();
  dispatch(loadUnknownWeek(0));
  expect(server.callsOf(`GET 3.0/coach/athlete/programworkout/range/${ANA.id}`)).toHaveLength(1);
});

test('a new connection brings the week that the strip of dates was paged to, too', async () => {
  dispatch(setVisibleDate(3, dayjs().add(3, 'week').toDate()));
  server.reset();
  await dispatch(refreshWeeksInView());
  expect(server.callsOf('GET 3.0/athlete/programworkout/range')).toHaveLength(2);
});
