/*
 * Keeps lift records in two shapes: by the set that holds them, and by person, exercise and reps.
 * The same two actions feed both reducers, so the shapes stay in step: an update puts in one new
 * record, while a load replaces all records of one person in one lift. Goals for the next weight
 * have a reducer and an action of their own. No reducer changes its old state; each copies what it
 * touches.
 */
import type { LiftPRRecord } from './api';

export const ACTIONS = {
  ADD_LIFT_PERSONAL_RECORDS: 'add-lift-personal-records',
  ADD_LIFT_PERSONAL_RECORD_GOAL: 'add-lift-personal-record-goal',
  UPDATE_LIFT_PERSONAL_RECORD: 'update-lift-personal-record',
} as const;

/** A person and an exercise of the library. */
type Lift = { userId: number; exerciseId: number };

/** A set that is better than all before it for its reps. */
export type LiftRecord = Lift & {
  savedWorkoutSetExerciseId: number;
  setNumber: number;
  /**
   * Stored as reps in the entries by set, and used as the last key of the lookup.
   */
  repNumber: number;
  weight: number;
  isMetric: boolean;
};

type LoadedRecord = Pick<
  LiftPRRecord,
  'reps' | 'weight' | 'isMetric' | 'savedWorkoutSetExerciseId' | 'setNumber'
>;
/** The weight that passes the next people at these reps. */
type Goal = { reps: number; weight: number; numberOfPeople: number };

type Action =
  | ({ type: typeof ACTIONS.UPDATE_LIFT_PERSONAL_RECORD } & LiftRecord)
  | ({ type: typeof ACTIONS.ADD_LIFT_PERSONAL_RECORDS; personalRecords: LoadedRecord[] } & Lift)
  | ({ type: typeof ACTIONS.ADD_LIFT_PERSONAL_RECORD_GOAL } & Goal & Lift);

/**
 * Names its person and exercise because the keys around it do not, and a load has to find all sets
 * of a lift.
 */
type SetRecordEntry = Lift & { setNumber: number; reps: number; weight: number };
type RepRecordEntry = { weight: number | null; isMetric: boolean };
type RepGoalEntry = Omit<Goal, 'reps'>;
/**
 * User id → exercise id → reps → entry.
 */
type ByUserExerciseAndReps<Entry> = Record<number, Record<number, Record<number, Entry>>>;

/** Saved exercise id → set number → the record which that set holds. */
type LiftPersonalRecords = Record<number, Record<number, SetRecordEntry>>;
/** The best weight for each count of reps; null where there is none, nothing where nobody has asked yet. */
type LiftPersonalRecordLookup = ByUserExerciseAndReps<RepRecordEntry>;
type LiftPersonalRecordGoalLookup = ByUserExerciseAndReps<RepGoalEntry>;

const noSets: LiftPersonalRecords = {};
const noRecords: LiftPersonalRecordLookup = {};
const noGoals: LiftPersonalRecordGoalLookup = {};

/** Up to here the first set with a count of reps is a record. */
const MOST_REPS = 100;
const NO_RECORD: RepRecordEntry = { weight: null, isMetric: false };
/**
 * Counts 1 to 100 share one NO_RECORD object, so an entry must be replaced and never changed in
 * place.
 */
const noRecordYet: Record<number, RepRecordEntry> = Object.fromEntries(
  Array.from({ length: MOST_REPS }, (_, index) => [index + 1, NO_RECORD]),
);

/**
 * Nothing stored under an id counts as no sets.
 */
const without = (
  records: Record<number, SetRecordEntry> | undefined,
  isGone: (record: SetRecordEntry) => boolean,
) => Object.fromEntries(Object.entries(records ?? {}).filter(([, record]) => !isGone(record)));

export function liftPersonalRecords(state = noSets, action: Action): LiftPersonalRecords {
  const { userId, exerciseId } = action;
  switch (action.type) {
    case ACTIONS.UPDATE_LIFT_PERSONAL_RECORD: {
      const { savedWorkoutSetExerciseId: id, setNumber, repNumber: reps, weight } = action;
      // Within a saved exercise one set holds the record for a count of reps. When set 2 makes 5
      // reps at 230 after set 1 made them at 225, set 1 loses its mark; sets of other saved
      // exercises keep theirs.
      const others = without(state[id], (record) => record.reps === reps);
      return { ...state, [id]: { ...others, [setNumber]: { userId, exerciseId, setNumber, reps, weight } } };
    }
    case ACTIONS.ADD_LIFT_PERSONAL_RECORDS: {
      const isOfLift = (record: SetRecordEntry) =>
        record.userId === userId && record.exerciseId === exerciseId;
      const next: LiftPersonalRecords = {};
      for (const [id, records] of Object.entries(state)) {
        // An entry without sets of this lift keeps its identity, so whatever compares by reference
        // sees no change there.
        const others = Object.values(records).some(isOfLift) ? without(records, isOfLift) : records;
        // An entry whose last set is gone is left out altogether.
        if (Object.keys(others).length > 0) next[Number(id)] = others;
      }
      // Comes after the clearing, so loaded sets join what is left of other lifts under the same
      // id.
      for (const { savedWorkoutSetExerciseId: id, setNumber, reps, weight } of action.personalRecords) {
        next[id] = { ...next[id], [setNumber]: { userId, exerciseId, setNumber, reps, weight } };
      }
      return next;
    }
    default:
      return state;
  }
}

/**
 * Copies the levels along the path and replaces all entries of the exercise; callers merge older
 * ones in themselves if they are to stay.
 */
const put = <Entry>(
  state: ByUserExerciseAndReps<Entry>,
  { userId, exerciseId }: Lift,
  entries: Record<number, Entry>,
) => ({ ...state, [userId]: { ...state[userId], [exerciseId]: entries } });

export function liftPersonalRecordLookup(state = noRecords, action: Action): LiftPersonalRecordLookup {
  switch (action.type) {
    case ACTIONS.UPDATE_LIFT_PERSONAL_RECORD: {
      const { userId, exerciseId, repNumber, weight, isMetric } = action;
      // If the lift was not loaded before, the other counts up to 100 become null with this first
      // record.
      const known = state[userId]?.[exerciseId] ?? noRecordYet;
      return put(state, action, { ...known, [repNumber]: { weight, isMetric } });
    }
    case ACTIONS.ADD_LIFT_PERSONAL_RECORDS: {
      const loaded = action.personalRecords.map(({ reps, weight, isMetric }) => [reps, { weight, isMetric }]);
      // Starts from the empty table and not from the known records, so a count that is missing in
      // the load falls back to null. If a count comes twice, the later one stays.
      return put(state, action, { ...noRecordYet, ...Object.fromEntries(loaded) });
    }
    default:
      return state;
  }
}

export function liftPersonalRecordGoalLookup(state = noGoals, action: Action): LiftPersonalRecordGoalLookup {
  if (action.type !== ACTIONS.ADD_LIFT_PERSONAL_RECORD_GOAL) return state;
  const { userId, exerciseId, reps, weight, numberOfPeople } = action;
  // Unlike a load of records, this keeps the goals for other counts of reps.
  return put(state, action, { ...state[userId]?.[exerciseId], [reps]: { weight, numberOfPeople } });
}

export const updateLiftPersonalRecord = (record: LiftRecord) => ({
  type: ACTIONS.UPDATE_LIFT_PERSONAL_RECORD,
  ...record,
});

/** All records of a person in a lift, as the server has them: others are none any more. */
export const addLiftPersonalRecords = (
  exerciseId: number,
  userId: number,
  personalRecords: LoadedRecord[],
) => ({ type: ACTIONS.ADD_LIFT_PERSONAL_RECORDS, exerciseId, userId, personalRecords });

export const addLiftPersonalRecordGoal = (lift: Lift, goal: Goal) => ({
  type: ACTIONS.ADD_LIFT_PERSONAL_RECORD_GOAL,
  ...lift,
  ...goal,
});
