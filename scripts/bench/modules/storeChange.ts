/*
 * Times a thousand dispatches together and divides by their number, as a single one is too short
 * to time well: 500 ms in all would give 0.5.
 */
import { getStore } from '@/app/store';
import { AppReady } from '@/core/device/AppReady';
import { startLogging } from '@/logging/openSession';
import { authRectifier } from '../../../src/app/rectifiers/rectifiers';
import { moduleRow } from '../tools/row';
import { time } from '../tools/twoYears';

const CHANGES = 1000;

export default moduleRow({
  name: 'A store change that concerns no rectifier',
  unit: 'ms',
  aim: 1,
  async prepare() {
    // Modules are loaded when they are first used: nothing gets ready without these.
    if (!authRectifier) throw new Error('Measured without the rectifiers');
    await AppReady.getInstance().ready();
    return getStore();
  },
  measure: ({ dispatch }) =>
    time(() => {
      // Another session each time, from 0 to 999.
      for (let sessionId = 0; sessionId < CHANGES; sessionId += 1) dispatch(startLogging(sessionId));
    }) / CHANGES,
});
