/*
 * Merges a week that the store doesn't have yet. The stored weeks count from 0, so `WEEKS` is the
 * first new one, and each measurement takes the next.
 */
import { ACTIONS } from '@/training/training';
import { moduleRow } from '../tools/row';
import { storeOfTwoYears, time, toRecords, WEEKS, weekOfSessions } from '../tools/twoYears';

export default moduleRow({
  name: 'Another week merged into a store of two years',
  unit: 'ms',
  aim: 10,
  prepare: () => ({ ...storeOfTwoYears(), nextWeek: WEEKS }),
  measure(store) {
    const loaded = toRecords(weekOfSessions(store.nextWeek));
    store.nextWeek += 1;
    return time(() => store.dispatch({ type: ACTIONS.SESSIONS_LOADED, ...loaded }));
  },
});
