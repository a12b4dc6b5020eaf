import type { RootState } from '@/app/store';
import type { ContentRecords } from '@/planning/template';
import { isOutdated, nextMoment, noteLoad } from '@/training/moments';
import type { PlanRecord, PlanValues } from './unsavedPlans';

// A load brings what the server had when it was asked. What was written here since then is newer.

type Saved = Record<string, { value: unknown; moment: number }>;

const savedValues = new Map<PlanRecord, Saved>();

/** Notes what the server has saved of a record: a load that was asked for earlier may still bring the values from before. */
export function noteSavedValues(record: PlanRecord, values: PlanValues) {
  const moment = nextMoment();
  const saved = Object.entries(values).map(([name, value]) => [name, { value, moment }]);
  savedValues.set(record, { ...savedValues.get(record), ...Object.fromEntries(saved) });
}

const blocksOf = (workoutId: number) => `blocks of ${workoutId}`;

/** Notes that the server has just told which blocks a workout has: a load asked for earlier may bring older ones. */
export const noteBlocks = (workoutId: number) => noteLoad(blocksOf(workoutId), nextMoment());

/** The loaded records, with what was written on this device since they were asked for, or is not sent yet. */
export function withOwnWords<Records extends Partial<ContentRecords>>(
  { unsavedPlans }: Pick<RootState, 'unsavedPlans'>,
  loaded: Records,
  askedAt: number,
): Records {
  function newest(kind: keyof ContentRecords, id: string) {
    const name: PlanRecord = `${kind}/${Number(id)}`;
    const savedSince = Object.entries(savedValues.get(name) ?? {})
      .filter(([, { moment }]) => moment > askedAt)
      .map(([field, { value }]) => [field, value]);
    return { ...Object.fromEntries(savedSince), ...unsavedPlans[name] };
  }
  const kinds = Object.entries(loaded) as [keyof ContentRecords, Record<string, object>][];
  return Object.fromEntries(
    kinds.map(([kind, records]) => [
      kind,
      Object.fromEntries(
        Object.entries(records).map(([id, record]) => [id, { ...record, ...newest(kind, id) }]),
      ),
    ]),
  ) as Records;
}

/**
 * Loaded sessions for the store, without those whose blocks were changed here after `askedAt`: the stored ones are newer.
 */
export function withOwnChanges<Records extends ContentRecords>(
  state: Pick<RootState, 'unsavedPlans'>,
  loaded: Records,
  askedAt: number,
): Records {
  const records = withOwnWords(state, loaded, askedAt);
  const { workouts, workoutSets, workoutSetExercises } = records;
  for (const workout of Object.values(workouts)) {
    if (!isOutdated(blocksOf(workout.id), askedAt)) continue;
    delete workouts[workout.id];
    for (const blockId of workout.workoutSets) {
      for (const id of workoutSets[blockId].workoutSetExercises) delete workoutSetExercises[id];
      delete workoutSets[blockId];
    }
  }
  return records;
}
