import type { RootState } from '@/app/store';
import type { ContentRecords } from '@/programming/template';
import { isOutdated, nextMoment, noteLoad } from '@/training/moments';
import type { PlanRecord, PlanValues } from './unsavedPlans';

// A load brings what the server had when it was asked. What was written here since then is newer.

const savedFields = new Map<PlanRecord, Map<string, number>>();

/** The server has these values of a record. */
export function noteSavedFields(record: PlanRecord, values: PlanValues) {
  const fields = savedFields.get(record) ?? new Map<string, number>();
  const moment = nextMoment();
  for (const name of Object.keys(values)) fields.set(name, moment);
  savedFields.set(record, fields);
}

const blocksOf = (workoutId: number) => `blocks of ${workoutId}`;

/** The server has just told which blocks a workout has. */
export const noteBlocks = (workoutId: number) => noteLoad(blocksOf(workoutId), nextMoment());

export const haveBlocksChangedSince = (askedAt: number, workoutId: number) =>
  isOutdated(blocksOf(workoutId), askedAt);

/** The loaded records, with the words of whoever writes here in place of older ones. */
export function withOwnWords<Records extends Partial<ContentRecords>>(
  { template, unsavedPlans }: RootState,
  loaded: Records,
  askedAt: number,
): Records {
  const newest = <Loaded extends object>(
    kind: 'workouts' | 'workoutSets' | 'workoutSetExercises',
    records: Record<number, Loaded> | undefined,
    stored: Record<number, Loaded>,
  ) =>
    records &&
    Object.fromEntries(
      Object.entries(records).map(([id, record]) => {
        const name: PlanRecord = `${kind}/${Number(id)}`;
        const known = Object.entries(stored[Number(id)] ?? {});
        const fields = savedFields.get(name);
        const savedSince = known.filter(([field]) => (fields?.get(field) ?? 0) > askedAt);
        const unsaved = unsavedPlans[name];
        if (savedSince.length === 0 && !unsaved) return [id, record];
        return [id, { ...record, ...Object.fromEntries(savedSince), ...unsaved }];
      }),
    );
  return {
    ...loaded,
    ...(loaded.workouts && { workouts: newest('workouts', loaded.workouts, template.workoutLookup) }),
    workoutSets: newest('workoutSets', loaded.workoutSets, template.workoutSetLookup),
    workoutSetExercises: newest(
      'workoutSetExercises',
      loaded.workoutSetExercises,
      template.workoutSetExerciseLookup,
    ),
  };
}
