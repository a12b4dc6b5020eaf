import { find, type Lookup, merge } from '../lookup';
import { type SavedField, type SessionRecords, withValuesOf } from '../schemas';
import { PARAMS } from '../sets';
import type { TrainingState } from '../training';
import {
  inOneUnit,
  type TrainingBlock,
  type TrainingExercise,
  type TrainingSession,
} from '../trainingTransform';

/** The record as it is, with what the server has not heard of an earlier copy. What was entered since stays. */
function withEarlier<T extends TrainingExercise | TrainingBlock | TrainingSession>(record: T, earlier: T): T {
  if (earlier.saved) return record;
  const since = record.unsavedFields ?? [];
  // Without a list of fields the whole record is unsaved.
  if (!earlier.unsavedFields || (!record.saved && !record.unsavedFields)) {
    return record.saved ? earlier : record;
  }
  // A score goes with its unit.
  const scored = (field: SavedField) => (field === 'isMetric' ? 'leaderboardValue' : field);
  const fields = earlier.unsavedFields.filter((field) => !since.includes(scored(field)));
  const values: SavedField[] = fields.includes('leaderboardValue') ? [...fields, 'isMetric'] : fields;
  return {
    ...withValuesOf(record, earlier, values),
    unsavedFields: [...fields, ...since],
    enteredAt: { ...earlier.enteredAt, ...record.enteredAt },
  };
}

function exerciseWithEarlier(exercise: TrainingExercise, earlier: TrainingExercise) {
  const isSameKind =
    exercise.exerciseId === earlier.exerciseId &&
    PARAMS.every((param) => exercise[`param_${param}_type`] === earlier[`param_${param}_type`]);
  // The earlier copy is of another exercise, or of another kind of value: the two can't be combined. The unsaved one stays as
  // it is, and the server knows where its sets belong.
  if (!isSameKind) return exercise.saved ? earlier : exercise;
  const { isMetric } = exercise;
  return withEarlier(exercise, { ...earlier, ...inOneUnit(earlier, { isMetric }) });
}

function sessionWithEarlier(session: TrainingSession, earlier: TrainingSession): TrainingSession {
  const { dateString, rescheduledAt, movesAlong, title, renamedAt, knownStart } = earlier;
  const isMoved = earlier.rescheduledAndSaved === false && session.rescheduledAndSaved !== false;
  const isRenamed = earlier.renamedAndSaved === false && session.renamedAndSaved !== false;
  const isStarted = 'knownStart' in earlier && !session.unsavedFields?.includes('startedAt');
  return {
    ...withEarlier(session, earlier),
    ...(isMoved && { dateString, rescheduledAndSaved: false, rescheduledAt, movesAlong }),
    ...(isRenamed && { title, renamedAndSaved: false, renamedAt }),
    ...(isStarted && { knownStart }),
  };
}

/**
 * The stored records with what was set aside because the server had not heard it. Somebody may have loaded them since, and
 * gone on logging.
 */
export function withUnsent(state: TrainingState, unsent: SessionRecords) {
  const lay = <T>(
    lookup: Lookup<T>,
    records: { [id: number]: T },
    combine: (record: T, earlier: T) => T,
  ): Lookup<T> => {
    const combined = Object.entries(records).map(([id, earlier]) => {
      const record = find(lookup, Number(id));
      return [id, record ? combine(record, earlier) : earlier];
    });
    return merge(lookup, Object.fromEntries(combined));
  };
  return {
    exerciseLookup: lay(state.exerciseLookup, unsent.exercises, exerciseWithEarlier),
    blockLookup: lay(state.blockLookup, unsent.blocks, withEarlier),
    sessionLookup: lay(state.sessionLookup, unsent.sessions, sessionWithEarlier),
  };
}
