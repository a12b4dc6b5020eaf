/*
 * Times only the conversion; the payloads of the week are made before the clock starts.
 */
import { moduleRow } from '../tools/row';
import { time, toRecords, weekOfSessions } from '../tools/twoYears';

export default moduleRow({
  name: 'A week of 14 sessions into records',
  unit: 'ms',
  aim: 10,
  measure() {
    const payloads = weekOfSessions(0);
    return time(() => toRecords(payloads));
  },
});
