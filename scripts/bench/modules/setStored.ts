/*
 * Times how long it takes to collect what one logged set changed and to write it as JSON.
 */
import { collectChanges } from '@/core/device/storedRows';
import { moduleRow } from '../tools/row';
import { logbookOfTwoYears, time } from '../tools/twoYears';

const MAPS = new Set([
  'training',
  ...['session', 'block', 'exercise', 'survey'].map((kind) => `training/${kind}Lookup`),
]);

export default moduleRow({
  name: 'The logged set made ready for the device',
  unit: 'ms',
  aim: 5,
  prepare: logbookOfTwoYears,
  measure({ getState, logSet }) {
    // Must be kept from before the set is logged, as the changes are found by comparing both
    // states.
    const before = getState().training;
    logSet();
    return time(() => {
      const changes = new Map<string, unknown>();
      collectChanges('training', before, getState().training, MAPS, changes);
      return [...changes.values()].map((value) => JSON.stringify(value));
    });
  },
});
