import { ask } from '@/core/ask';

/** `value` is in the athlete's own unit. */
export type WorkingMaxRecord = { exercise_id: number; value: number | null };

export const getWorkingMaxes = () => ask<WorkingMaxRecord[]>('2.0/athlete/workingMax');
