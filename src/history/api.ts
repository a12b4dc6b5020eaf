import { authenticatedFetch } from '@/core/client';

/** `value` is in the athlete's own unit. */
export type WorkingMaxRecord = { exercise_id: number; value: number | null };

export const getWorkingMaxes = () => authenticatedFetch<WorkingMaxRecord[]>('2.0/athlete/workingMax');
