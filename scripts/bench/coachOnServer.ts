/*
 * Times two requests of a coach with ten years of training, one after the other. Both times are
 * given back as a list, not as a sum.
 */
import dayjs from 'dayjs';
import { coachForYears } from './tools/decade.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The server finds the week and the recent exercises of a coach of ten years',
  unit: 'ms',
  aim: 100,
  // An account that no other row uses: so many years would slow its phone.
  account: 'admin',
  prepare({ server }) {
    coachForYears(server.db);
    return server;
  },
  async measure({ call }) {
    // From three days ago to three days ahead: seven days around today, whenever it runs.
    const [start, end] = [-3, 3].map((days) => dayjs().add(days, 'day').format('YYYY-MM-DD'));
    const times: number[] = [];
    for (const path of [
      `3.0/athlete/programworkout/range?startDate=${start}&endDate=${end}`,
      'v5/users/exercises/recent',
    ]) {
      const began = performance.now();
      await call('coach', 'GET', path);
      times.push(performance.now() - began);
    }
    return times;
  },
});
