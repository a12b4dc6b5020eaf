/*
 * Loads the last stored week, `WEEKS - 1`, once more. Its records are made anew each time, outside
 * the time.
 */
import { ACTIONS } from '@/training/training';
import { moduleRow } from '../tools/row';
import { storeOfTwoYears, time, toRecords, WEEKS, weekOfSessions } from '../tools/twoYears';

export default moduleRow({
  name: 'A stored week loaded again',
  unit: 'ms',
  aim: 10,
  prepare: storeOfTwoYears,
  measure({ dispatch }) {
    const loaded = toRecords(weekOfSessions(WEEKS - 1));
    return time(() => dispatch({ type: ACTIONS.SESSIONS_LOADED, ...loaded }));
  },
});
