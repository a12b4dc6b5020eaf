/*
 * Times `logSet` alone, on a logbook that is made once beforehand.
 */
import { moduleRow } from '../tools/row';
import { logbookOfTwoYears, time } from '../tools/twoYears';

export default moduleRow({
  name: 'One set logged, until the store has answered',
  unit: 'ms',
  aim: 5,
  prepare: logbookOfTwoYears,
  measure: ({ logSet }) => time(logSet),
});
