/*
 * Gives browsers no health store, so callers must handle `undefined`.
 */
import type { HealthStore } from './HealthStore';

export const healthStore: HealthStore | undefined = undefined;
