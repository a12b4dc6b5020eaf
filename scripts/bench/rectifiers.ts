/*
 * Once the app is ready, sends a thousand changes through the real store and reports the average
 * time of one, as the median of five rounds.
 */
import { getStore } from '@/app/store';
import { AppReady } from '@/core/AppReady';
import { startLogging } from '@/logging/openSession';
import { authRectifier } from '../../src/app/rectifiers/rectifiers';
import { median, type Row } from './row';

const CHANGES = 1000;

export async function rectifierRows(): Promise<Row[]> {
  // Modules are loaded when they are first used: nothing gets ready without these.
  if (!authRectifier) throw new Error('Measured without the rectifiers');
  await AppReady.getInstance().ready();
  const store = getStore();
  const value = await median(() => {
    const started = performance.now();
    for (let sessionId = 0; sessionId < CHANGES; sessionId += 1) store.dispatch(startLogging(sessionId));
    // The mean of one round: 1000 dispatches in 500 ms give 0.5 ms.
    return (performance.now() - started) / CHANGES;
  });
  return [{ name: 'A store change that concerns no rectifier', value, unit: 'ms', aim: 1 }];
}
