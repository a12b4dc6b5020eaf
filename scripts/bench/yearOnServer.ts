/*
 * Times one request for the year in review after ten athletes were added. Each measurement moves
 * the server's clock one day further than the last, so that no two ask on the same day.
 */
import { clock } from '../../server/rules/dates.ts';
import { addAthletes } from './tools/decade.ts';
import { phoneRow } from './tools/phone.ts';

const DAY = 86_400_000;

export default phoneRow({
  name: 'The server works out the first year in review of a day',
  unit: 'ms',
  aim: 100,
  account: 'admin',
  prepare({ server }) {
    addAthletes(server.db, ['ada', 'bob', 'cat', 'don', 'eli', 'fay', 'gus', 'hal', 'ida', 'jon']);
    // One object serves all measurements, which is how the day carries over.
    return { server, day: 0 };
  },
  async measure(open) {
    open.day += 1;
    clock.read = () => Date.now() + open.day * DAY;
    const start = performance.now();
    await open.server.call('sam', 'GET', 'v5/yearInReview');
    const time = performance.now() - start;
    clock.read = () => Date.now();
    return time;
  },
});
