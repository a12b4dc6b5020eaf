/*
 * Keeps coach-side plans as flat tables: sessions, workouts, blocks and exercises lie by id in
 * lookups of their own and refer to one another by id. The flatten functions make the records, a
 * load or an edit dispatches them in a `TemplateAction`, and `combineReducers` hands that action
 * to each slice, which takes the part it needs. A further lookup lists sessions by team and day.
 * Loaded records replace stored ones whole, while edits merge single fields. State is copied, not
 * mutated, because Redux detects a change by reference.
 */
import { combineReducers } from '@reduxjs/toolkit';
import { type Marks, mark, noMarks, unmark } from '@/core/marks';
import type { PrescribedValues } from './api';

export type ProgramWorkoutRecord = {
  id: number;
  date: string;
  isSubscription: boolean;
  published: boolean;
  teamTitle: string;
  logo: string | null;
  /**
   * The id of the content in `workoutLookup`; `planOf` searches by it to get from a workout back
   * to its session.
   */
  workout: number;
  /** The calendar it was loaded for; a subscribed program's own team is not known here. */
  teamId: number;
};

/**
 * `workoutSets` holds block ids in the order of the reply, and this list alone says which blocks
 * the workout has now.
 */
export type WorkoutRecord = { id: number; title: string; instruction: string; workoutSets: number[] };

export type WorkoutSetRecord = {
  id: number;
  workoutId: number;
  title: string;
  instruction: string;
  isLeaderboard: boolean;
  leaderboardType: number;
  leaderboardInstruction: string;
  order: number;
  isPlainText: boolean;
  circuitId: number | null;
  circuitTitle: string | null;
  workoutSetExercises: number[];
};

export type WorkoutSetExerciseRecord = PrescribedValues & {
  id: number;
  /**
   * Must name the block that holds the exercise now: `mergeBlocks` reads it to find where a
   * block's exercises went after a join.
   */
  workoutSetId: number;
  exerciseId: number;
  title: string;
  videoUrl: string | null;
  instruction: string;
  setCount: number;
  order: number;
  param1Type: number;
  param2Type: number;
};

/**
 * `as const` keeps each string as a literal type, which lets a `switch` on `action.type` narrow
 * `TemplateAction` to the fields of that case.
 */
export const ACTIONS = {
  LOAD_PROGRAM_WORKOUTS: 'load-program-workouts',
  UPDATE_PROGRAM_WORKOUT_PUBLISHED: 'update-program-workout-published',
  ADD_PROGRAM_WORKOUTS: 'add-program-workouts',
  UPDATE_WORKOUT_SET: 'update-workout-set',
  UPDATE_WORKOUT_SET_EXERCISE: 'update-workout-set-exercise',
  LOADING_RANGE_START: 'loading-range-start',
  LOADING_RANGE_COMPLETE: 'loading-range-complete',
  MOVE_PROGRAM_WORKOUT: 'move-program-workout',
  /** `training` listens to it as well, and removes the athletes' sessions that follow this plan. */
  PROGRAM_WORKOUT_DELETED: 'program-workout-deleted',
  UPDATE_WORKOUT: 'update-workout',
  ADD_WORKOUTS: 'add-workouts',
  REPLACE_WORKOUT_SETS: 'replace-workout-sets',
} as const;

type ById<T> = Record<number, T>;

/**
 * The keys are more than labels: `withOwnWords` builds names such as `workouts/900` from them to
 * find unsaved values. A renamed key would no longer match, and a load would then overwrite what
 * is not sent yet.
 */
export type ContentRecords = {
  workouts: ById<WorkoutRecord>;
  workoutSets: ById<WorkoutSetRecord>;
  workoutSetExercises: ById<WorkoutSetExerciseRecord>;
};

export type ProgramWorkoutRecords = ContentRecords & { programWorkouts: ById<ProgramWorkoutRecord> };

export type TemplateAction =
  | (ProgramWorkoutRecords & {
      type: typeof ACTIONS.LOAD_PROGRAM_WORKOUTS;
      teamId: number;
      /** Every day of the loaded range, also those without a session. */
      programWorkoutsByDate: Record<string, ProgramWorkoutRecord[]>;
    })
  | (ProgramWorkoutRecords & { type: typeof ACTIONS.ADD_PROGRAM_WORKOUTS; teamId: number })
  | { type: typeof ACTIONS.UPDATE_PROGRAM_WORKOUT_PUBLISHED; programWorkoutId: number; published: boolean }
  | { type: typeof ACTIONS.MOVE_PROGRAM_WORKOUT; programWorkoutId: number; date: string }
  | { type: typeof ACTIONS.PROGRAM_WORKOUT_DELETED; programWorkoutId: number }
  | { type: typeof ACTIONS.UPDATE_WORKOUT; workoutId: number; updatedValues: Partial<WorkoutRecord> }
  | {
      type: typeof ACTIONS.UPDATE_WORKOUT_SET;
      workoutSetId: number;
      updatedValues: Partial<WorkoutSetRecord>;
    }
  | {
      type: typeof ACTIONS.UPDATE_WORKOUT_SET_EXERCISE;
      workoutSetExerciseId: number;
      updatedValues: Partial<WorkoutSetExerciseRecord>;
      /** What the exercise's first and second numbers measure here, such as reps; unknown while it is not loaded. */
      kinds?: [first?: number, second?: number];
    }
  | (ContentRecords & { type: typeof ACTIONS.ADD_WORKOUTS })
  | (Omit<ContentRecords, 'workouts'> & {
      type: typeof ACTIONS.REPLACE_WORKOUT_SETS;
      workoutId: number;
      workoutSetIds: number[];
    })
  | { type: typeof ACTIONS.LOADING_RANGE_START | typeof ACTIONS.LOADING_RANGE_COMPLETE; dates: string[] };

/** Fields of a record that is not stored yet are kept: its load may still be on the way. */
const changeRecord = <T>(lookup: ById<T>, id: number, values: Partial<T>): ById<T> => ({
  ...lookup,
  [id]: { ...lookup[id], ...values },
});

function workoutSetLookup(state: ById<WorkoutSetRecord> = {}, action: TemplateAction) {
  switch (action.type) {
    case ACTIONS.LOAD_PROGRAM_WORKOUTS:
    case ACTIONS.ADD_PROGRAM_WORKOUTS:
    case ACTIONS.ADD_WORKOUTS:
    case ACTIONS.REPLACE_WORKOUT_SETS:
      // Blocks that are gone from a workout are not removed here. After block 2 is joined to block
      // 1, entry 2 still lists its old exercise ids, and `mergeBlocks` follows them to block 1.
      return { ...state, ...action.workoutSets };
    case ACTIONS.UPDATE_WORKOUT_SET:
      return changeRecord(state, action.workoutSetId, action.updatedValues);
    default:
      return state;
  }
}

/**
 * Holds the current `date` and `published` of a session: moving and publishing write to this
 * lookup and leave the records in the day lists as they were.
 */
function programWorkoutLookup(state: ById<ProgramWorkoutRecord> = {}, action: TemplateAction) {
  switch (action.type) {
    case ACTIONS.LOAD_PROGRAM_WORKOUTS:
    case ACTIONS.ADD_PROGRAM_WORKOUTS:
      return { ...state, ...action.programWorkouts };
    case ACTIONS.UPDATE_PROGRAM_WORKOUT_PUBLISHED:
      return changeRecord(state, action.programWorkoutId, { published: action.published });
    case ACTIONS.MOVE_PROGRAM_WORKOUT:
      return changeRecord(state, action.programWorkoutId, { date: action.date });
    default:
      return state;
  }
}

function workoutLookup(state: ById<WorkoutRecord> = {}, action: TemplateAction) {
  switch (action.type) {
    case ACTIONS.LOAD_PROGRAM_WORKOUTS:
    case ACTIONS.ADD_PROGRAM_WORKOUTS:
    case ACTIONS.ADD_WORKOUTS:
      // A workout that the action leaves out keeps its stored record. `withOwnChanges` relies on
      // this when it drops loaded workouts whose blocks were changed here after the load was asked
      // for.
      return { ...state, ...action.workouts };
    case ACTIONS.REPLACE_WORKOUT_SETS:
      // Only the list of ids changes, say from [1] to [1, 2]; title and instruction stay. The
      // blocks themselves arrive through `workoutSetLookup` in the same action.
      return changeRecord(state, action.workoutId, { workoutSets: action.workoutSetIds });
    case ACTIONS.UPDATE_WORKOUT:
      return changeRecord(state, action.workoutId, action.updatedValues);
    default:
      return state;
  }
}

/**
 * Sessions by team id, then by date. A missing date was not loaded, whereas an empty list says
 * that the day was loaded and has no session.
 */
type DateLookup = ById<Record<string, ProgramWorkoutRecord[]>>;

/**
 * Appends each session to the day and team named in its own record, so one action can fill several
 * days. With 100 and 101 on a day, adding 100 again gives 101, 100: the new record replaces the
 * old one and goes last.
 */
function addToDays(state: DateLookup, added: ProgramWorkoutRecord[]) {
  const lookup = { ...state };
  for (const programWorkout of added) {
    const { teamId, date, id } = programWorkout;
    // A load may have brought the session already.
    const others = (lookup[teamId]?.[date] ?? []).filter((other) => other.id !== id);
    // Spreading an undefined team gives an empty object, so the first session of a team needs no
    // preparation.
    lookup[teamId] = { ...lookup[teamId], [date]: [...others, programWorkout] };
  }
  return lookup;
}

/**
 * The action carries no team or date, so each stored day is searched. Days without the session
 * keep their array, and an unknown id changes no list.
 */
function takeOffDays(state: DateLookup, programWorkoutId: number) {
  const lookup = { ...state };
  for (const [teamId, days] of Object.entries(state)) {
    for (const [date, day] of Object.entries(days)) {
      const rest = day.filter(({ id }) => id !== programWorkoutId);
      // Spreads from `lookup`, not from `state`: if a team has the session on two days, the second
      // pass must keep what the first one removed.
      if (rest.length < day.length) lookup[Number(teamId)] = { ...lookup[Number(teamId)], [date]: rest };
    }
  }
  return lookup;
}

function programWorkoutDateLookup(state: DateLookup = {}, action: TemplateAction): DateLookup {
  switch (action.type) {
    case ACTIONS.LOAD_PROGRAM_WORKOUTS:
      // Loaded days are replaced whole and the team's other days stay. An empty list therefore
      // clears sessions that have been moved or deleted elsewhere, which is why `loadTeamDays`
      // starts each accepted day with one.
      return { ...state, [action.teamId]: { ...state[action.teamId], ...action.programWorkoutsByDate } };
    case ACTIONS.ADD_PROGRAM_WORKOUTS:
      return addToDays(state, Object.values(action.programWorkouts));
    case ACTIONS.PROGRAM_WORKOUT_DELETED:
      return takeOffDays(state, action.programWorkoutId);
    default:
      return state;
  }
}

function workoutSetExerciseLookup(state: ById<WorkoutSetExerciseRecord> = {}, action: TemplateAction) {
  switch (action.type) {
    case ACTIONS.LOAD_PROGRAM_WORKOUTS:
    case ACTIONS.ADD_PROGRAM_WORKOUTS:
    case ACTIONS.ADD_WORKOUTS:
    case ACTIONS.REPLACE_WORKOUT_SETS:
      return { ...state, ...action.workoutSetExercises };
    case ACTIONS.UPDATE_WORKOUT_SET_EXERCISE:
      return changeRecord(state, action.workoutSetExerciseId, action.updatedValues);
    default:
      return state;
  }
}

/** Days of team calendars (`dayKey`) that are being fetched. */
function loading(state = noMarks, action: TemplateAction): Marks {
  switch (action.type) {
    // `loadTeamDays` sends the same dates at the start and, from its `finally`, at the end, so a
    // failed load is unmarked too. A load that nobody asked for sends an empty list and marks
    // nothing.
    case ACTIONS.LOADING_RANGE_START:
      return mark(state, action.dates);
    case ACTIONS.LOADING_RANGE_COMPLETE:
      return unmark(state, action.dates);
    default:
      return state;
  }
}

/** The coach's side of training: what is planned on team calendars, and the library's templates. */
export const template = combineReducers({
  workoutSetLookup,
  programWorkoutLookup,
  workoutLookup,
  programWorkoutDateLookup,
  workoutSetExerciseLookup,
  loading,
});

/** The session of a calendar that a workout is the content of; a library template has none. */
export const planOf = ({ programWorkoutLookup }: TemplateState, workoutId: number) =>
  Object.values(programWorkoutLookup).find(({ workout }) => workout === workoutId);

/**
 * Derived from the reducer, so a slice added to `combineReducers` appears here by itself.
 */
export type TemplateState = ReturnType<typeof template>;
