export const ACTIONS = { RESET_ALL: 'RESET_ALL' } as const;

type Action = { type: typeof ACTIONS.RESET_ALL };

type SetRecordEntry = { exerciseId: number; setNumber: number; reps: number; weight: number };
type RepRecordEntry = { weight: number | null; isMetric: boolean };
type RepGoalEntry = { weight: number; numberOfPeople: number };
type ByUserExerciseAndReps<Entry> = Record<number, Record<number, Record<number, Entry>>>;

/** Saved exercise id → set number → the record which that set holds. */
export type LiftPersonalRecords = Record<number, Record<number, SetRecordEntry>>;

const noSets: LiftPersonalRecords = {};
const noRecords: ByUserExerciseAndReps<RepRecordEntry> = {};
const noGoals: ByUserExerciseAndReps<RepGoalEntry> = {};

export function liftPersonalRecords(state = noSets, action: Action) {
  return action.type === ACTIONS.RESET_ALL ? noSets : state;
}

export function liftPersonalRecordLookup(state = noRecords, action: Action) {
  return action.type === ACTIONS.RESET_ALL ? noRecords : state;
}

export function liftPersonalRecordGoalLookup(state = noGoals, action: Action) {
  return action.type === ACTIONS.RESET_ALL ? noGoals : state;
}
