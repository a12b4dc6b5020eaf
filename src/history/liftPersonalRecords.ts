export const ACTIONS = { UPDATE_LIFT_PERSONAL_RECORD: 'update-lift-personal-record' } as const;

/** A set that is better than all before it for its reps. */
export type LiftRecord = {
  userId: number;
  /** In the library. */
  exerciseId: number;
  savedWorkoutSetExerciseId: number;
  setNumber: number;
  repNumber: number;
  weight: number;
  isMetric: boolean;
};

type Action = { type: typeof ACTIONS.UPDATE_LIFT_PERSONAL_RECORD } & LiftRecord;

type SetRecordEntry = { exerciseId: number; setNumber: number; reps: number; weight: number };
type RepRecordEntry = { weight: number | null; isMetric: boolean };
type RepGoalEntry = { weight: number; numberOfPeople: number };
type ByUserExerciseAndReps<Entry> = Record<number, Record<number, Record<number, Entry>>>;

/** Saved exercise id → set number → the record which that set holds. */
export type LiftPersonalRecords = Record<number, Record<number, SetRecordEntry>>;
/** The best weight for each count of reps; null as long as there is none. */
export type LiftPersonalRecordLookup = ByUserExerciseAndReps<RepRecordEntry>;
export type LiftPersonalRecordGoalLookup = ByUserExerciseAndReps<RepGoalEntry>;

const noSets: LiftPersonalRecords = {};
const noRecords: LiftPersonalRecordLookup = {};
const noGoals: LiftPersonalRecordGoalLookup = {};

export function liftPersonalRecords(state = noSets, action: Action): LiftPersonalRecords {
  if (action.type !== ACTIONS.UPDATE_LIFT_PERSONAL_RECORD) return state;
  const { savedWorkoutSetExerciseId: id, exerciseId, setNumber, repNumber: reps, weight } = action;
  const others = Object.entries(state[id] ?? {}).filter(([, record]) => record.reps !== reps);
  const records = { ...Object.fromEntries(others), [setNumber]: { exerciseId, setNumber, reps, weight } };
  return { ...state, [id]: records };
}

export function liftPersonalRecordLookup(state = noRecords, action: Action): LiftPersonalRecordLookup {
  if (action.type !== ACTIONS.UPDATE_LIFT_PERSONAL_RECORD) return state;
  const { userId, exerciseId, repNumber, weight, isMetric } = action;
  const ofUser = state[userId];
  const ofExercise = { ...ofUser?.[exerciseId], [repNumber]: { weight, isMetric } };
  return { ...state, [userId]: { ...ofUser, [exerciseId]: ofExercise } };
}

export const liftPersonalRecordGoalLookup = (state = noGoals) => state;

export const updateLiftPersonalRecord = (record: LiftRecord) => ({
  type: ACTIONS.UPDATE_LIFT_PERSONAL_RECORD,
  ...record,
});
