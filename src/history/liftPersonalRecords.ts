type SetRecordEntry = { exerciseId: number; setNumber: number; reps: number; weight: number };
type RepRecordEntry = { weight: number | null; isMetric: boolean };
type RepGoalEntry = { weight: number; numberOfPeople: number };
type ByUserExerciseAndReps<Entry> = Record<number, Record<number, Record<number, Entry>>>;

/** Saved exercise id → set number → the record which that set holds. */
export type LiftPersonalRecords = Record<number, Record<number, SetRecordEntry>>;

const noSets: LiftPersonalRecords = {};
const noRecords: ByUserExerciseAndReps<RepRecordEntry> = {};
const noGoals: ByUserExerciseAndReps<RepGoalEntry> = {};

export const liftPersonalRecords = (state = noSets) => state;

export const liftPersonalRecordLookup = (state = noRecords) => state;

export const liftPersonalRecordGoalLookup = (state = noGoals) => state;
