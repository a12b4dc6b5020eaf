import { isDeepEqual } from '@/common/equality';
import { serverNow } from '@/core/server/serverClock';
import { countStartedBlocks, isBlockComplete } from './completion';
import { entries, filter, find, type Lookup, merge, put, remove } from './lookup';
import { completeAssign, confirmed, inDoubt, type SavedField, type SessionRecords } from './schemas';
import type { DataKey } from './sets';
import { editQuestion, replaceSurveys, type Surveys, withoutQuestions } from './survey';
import { replaceDays, replaceRecords } from './sync/replaceRecords';
import { withUnsent } from './sync/unsentRecords';
import {
  inOneUnit,
  type TrainingBlock,
  type TrainingExercise,
  type TrainingSession,
} from './trainingTransform';
import { type WorkingMax, withLoadsOf, withoutTyped } from './workingMaxes';

export const ACTIONS = {
  SESSIONS_LOADED: 'sessions-loaded',
  CONTEXT_SESSIONS_LOADED: 'context-sessions-loaded',
  REPLACE_EXISTING_SESSIONS: 'replace-existing-sessions',
  SAVE_EXERCISE_DATA: 'save-exercise-data',
  SAVE_EXERCISE_DATA_FOR_BLOCK: 'save-exercise-data-for-block',
  SAVE_EXERCISE_VALUE: 'save-exercise-value',
  WORKING_MAXES_ENTERED: 'working-maxes-entered',
  SAVE_LEADERBOARD_DATA: 'save-leaderboard-value',
  SAVE_SESSION_DATA: 'save-session-data',
  SESSION_SAVED: 'session-saved',
  BLOCK_SAVED: 'block-saved',
  EXERCISE_SAVED: 'exercise-saved',
  SESSION_GONE: 'session-gone',
  EXERCISE_IN_DOUBT: 'exercise-in-doubt',
  RESCHEDULE_SESSION: 'reschedule-session',
  RESCHEDULE_SESSION_SAVED: 'reschedule-session-saved',
  LATER_SESSIONS_FOLLOW: 'later-sessions-follow',
  LATER_SESSIONS_FOUND: 'later-sessions-found',
  UNSENT_RECORDS_TAKEN_IN: 'unsent-records-taken-in',
  UNSENT_MOVES_TAKEN_IN: 'unsent-moves-taken-in',
  RENAME_SESSION_SAVED: 'rename-session-saved',
  CONTEXT_RESCHEDULE_SESSION: 'context-reschedule-session',
  APPEND_SESSION: 'append-session',
  ASSOCIATE_SESSION_ID_WITH_LOCAL_SESSION_ID: 'associate-session-id-with-local-session-id',
  REMOVE_LOCAL_SESSION: 'remove-local-session',
  PROGRAM_WORKOUT_DELETED: 'program-workout-deleted',
  PRE_WORKOUT_SURVEY_DATA_LOADED: 'pre-workout-survey-data-loaded',
  SET_PRE_WORKOUT_SURVEY_DATA: 'set-pre-workout-survey-data',
  PRE_WORKOUT_SURVEY_DATA_SAVED: 'pre-workout-survey-data-saved',
  INSTRUCTIONS_VIEWED: 'instructions-viewed',
  SET_TRAINING_TEAM_FILTER: 'set-training-team-filter',
  TIDIED: 'training-tidied',
  RESTORED: 'persist/REHYDRATE',
} as const;

/** Day, "YYYY-MM-DD", to the ids of its sessions in order. */
export type SessionsByDate = { readonly [date: string]: readonly number[] };

type ById<T> = { readonly [id: number]: T };

/** A record's id and the fields that change. A whole copy would undo what has changed since it was made. */
export type Patch<T extends { id: number; saved: boolean }> = Partial<T> & { id: number; saved?: undefined };

export type LoadedSessions = Omit<SessionRecords, 'sessions'> & {
  sessionsById: SessionRecords['sessions'];
  sessionsByDate: SessionsByDate;
  /** Set when single sessions were loaded, not whole days: the days keep their lists of sessions. */
  ignoreDateLookup?: boolean;
};

type Is<Name extends keyof typeof ACTIONS, Fields = unknown> = { type: (typeof ACTIONS)[Name] } & Fields;

export type RecordSaved = Is<
  'SESSION_SAVED' | 'BLOCK_SAVED' | 'EXERCISE_SAVED',
  {
    id: number;
    /** The fields that the save sent. Without a list it was the whole record. */
    sentFields?: SavedField[];
    /** The values that somebody has entered later elsewhere: the server keeps these, not the sent ones. */
    stands?: { notes?: string | null };
    /** The loads that still follow the working max. On the own calendar a log also changes the plan, and so these. */
    followsMax?: DataKey[];
  }
>;

export type TrainingAction =
  | Is<'SESSIONS_LOADED', LoadedSessions>
  | Is<'CONTEXT_SESSIONS_LOADED', LoadedSessions & { id: number }>
  | Is<'REPLACE_EXISTING_SESSIONS' | 'UNSENT_RECORDS_TAKEN_IN', SessionRecords>
  | Is<'SAVE_EXERCISE_DATA' | 'SAVE_EXERCISE_VALUE', { exercise: Patch<TrainingExercise> }>
  | Is<'SAVE_EXERCISE_DATA_FOR_BLOCK', { exercise: Pick<TrainingExercise, 'blockId'> }>
  | Is<'WORKING_MAXES_ENTERED', { maxes: WorkingMax[] }>
  | Is<'SAVE_LEADERBOARD_DATA', { block: Patch<TrainingBlock> }>
  | Is<'SAVE_SESSION_DATA', { session: Patch<TrainingSession> }>
  | RecordSaved
  | Is<'EXERCISE_IN_DOUBT' | 'SESSION_GONE', { id: number }>
  /** With the title that somebody has entered later, if any. */
  | Is<'RENAME_SESSION_SAVED', { id: number; standingTitle?: string }>
  /** With the day that somebody has chosen later, if any. */
  | Is<'RESCHEDULE_SESSION_SAVED', { id: number; standingDate?: string }>
  | Is<
      'RESCHEDULE_SESSION' | 'CONTEXT_RESCHEDULE_SESSION',
      { session: Pick<TrainingSession, 'id' | 'athleteId'>; newDate: string }
    >
  /** Dispatched before the session itself is moved: the reducer reads off it whether an earlier move is still unsent. */
  | Is<'LATER_SESSIONS_FOLLOW', { id: number; to: string }>
  | Is<'LATER_SESSIONS_FOUND', { id: number; moves: { savedWorkoutId: number; dateRescheduled: string }[] }>
  | Is<'UNSENT_MOVES_TAKEN_IN', UnsentMoves>
  | Is<'APPEND_SESSION', { date: string; session: Pick<TrainingSession, 'id'> }>
  | Is<
      'ASSOCIATE_SESSION_ID_WITH_LOCAL_SESSION_ID',
      { temporarySessionId: number; id: number; date: string; programWorkoutId: number }
    >
  /** Takes away a session that was made on this device, when the server could not make it. */
  | Is<'REMOVE_LOCAL_SESSION', { id: number }>
  | Is<'PROGRAM_WORKOUT_DELETED', { programWorkoutId: number }>
  | Is<'PRE_WORKOUT_SURVEY_DATA_LOADED', { surveys: Surveys }>
  | Is<'SET_PRE_WORKOUT_SURVEY_DATA', { sessionId: number; questionId: number; answerId: number }>
  /** With the answer that somebody has given later, if any. */
  | Is<'PRE_WORKOUT_SURVEY_DATA_SAVED', { sessionId: number; questionId: number; standingAnswerId?: number }>
  | Is<'INSTRUCTIONS_VIEWED', { id: number }>
  | Is<'SET_TRAINING_TEAM_FILTER', { filtered: number[] }>
  /** With the athletes whose calendars the device no longer keeps. */
  | Is<'TIDIED', { forgotten: number[] }>
  | Is<'RESTORED', { payload?: { training?: Partial<TrainingState> } }>;

/**
 * All sessions after this one are to move by as many days as it did. Which these are, the server has yet to say.
 */
type SeriesMove = {
  id: number;
  to: string;
  /** When that was chosen. */
  enteredAt?: number;
  /** The day from which it was moved, if the server has yet to hear of that one too. */
  earlier?: { date: string; enteredAt?: number };
  /** Sessions that were given a day of their own since: they keep it. */
  apart: readonly number[];
};

type DistantMove = { date: string; athleteId?: number; rescheduledAt?: number; movesAlong?: boolean };

/** Moves that the server has yet to hear and that no stored session tells of. */
export type UnsentMoves = {
  /** In the order in which they were chosen. */
  seriesMoves: readonly SeriesMove[];
  /** By the ids of sessions that are not on this device. */
  distantMoves: ById<DistantMove>;
};

/** The three large look-ups are read with `find` of `./lookup`. */
export type TrainingState = UnsentMoves &
  Surveys & {
    dateLookup: SessionsByDate;
    blockLookup: Lookup<TrainingBlock>;
    exerciseLookup: Lookup<TrainingExercise>;
    sessionLookup: Lookup<TrainingSession>;
    /** The days of each athlete that a coach looks at, by the athlete's id. */
    contextDateLookup: ById<SessionsByDate>;
    /** By the athlete's id, 0 for the user: several athletes have a session of one program workout. */
    programWorkoutToSessionLookup: ById<ById<number>>;
    viewedInstructions: ById<true>;
    /** Ids of the teams hidden from the calendar. */
    filtered: readonly number[];
    /** When the own calendar was last loaded, in milliseconds; null after every start. */
    lastLoadedTimestamp: number | null;
  };

const initial: TrainingState = {
  dateLookup: {},
  blockLookup: {},
  exerciseLookup: {},
  sessionLookup: {},
  contextDateLookup: {},
  programWorkoutToSessionLookup: {},
  questionLookup: {},
  surveyLookup: {},
  viewedInstructions: {},
  filtered: [],
  seriesMoves: [],
  distantMoves: {},
  lastLoadedTimestamp: null,
};

export function training(state: TrainingState = initial, action: TrainingAction): TrainingState {
  switch (action.type) {
    case ACTIONS.SESSIONS_LOADED:
    case ACTIONS.CONTEXT_SESSIONS_LOADED:
      return load(state, action);
    case ACTIONS.REPLACE_EXISTING_SESSIONS:
      return followDays(state, { ...state, ...replaceRecords(state, action) }, action.sessions);

    case ACTIONS.SAVE_EXERCISE_DATA:
    case ACTIONS.SAVE_EXERCISE_VALUE: {
      const { exercise } = action;
      return edit(state, 'exerciseLookup', exercise.id, (stored) =>
        withoutTyped(completeAssign(stored, inOneUnit(stored, exercise), serverNow())),
      );
    }
    case ACTIONS.WORKING_MAXES_ENTERED: {
      const following = entries(state.exerciseLookup).filter(([, { followsMax }]) => followsMax);
      const changed = following.map(([id, exercise]) => [id, action.maxes.reduce(withLoadsOf, exercise)]);
      return { ...state, exerciseLookup: merge(state.exerciseLookup, Object.fromEntries(changed)) };
    }
    case ACTIONS.EXERCISE_IN_DOUBT:
      return edit(state, 'exerciseLookup', action.id, inDoubt);
    case ACTIONS.EXERCISE_SAVED:
      return edit(state, 'exerciseLookup', action.id, (exercise) => {
        const { followsMax } = action;
        return confirmed({ ...exercise, ...(followsMax && { followsMax }) }, action);
      });

    case ACTIONS.SAVE_EXERCISE_DATA_FOR_BLOCK:
      return edit(state, 'blockLookup', action.exercise.blockId, (block) =>
        completeAssign(block, { completed: isBlockComplete(block, state.exerciseLookup) }, serverNow()),
      );
    case ACTIONS.SAVE_LEADERBOARD_DATA: {
      const { block } = action;
      return edit(state, 'blockLookup', block.id, (stored) => completeAssign(stored, block, serverNow()));
    }
    case ACTIONS.BLOCK_SAVED:
      return edit(state, 'blockLookup', action.id, (block) => confirmed(block, action));

    case ACTIONS.SAVE_SESSION_DATA: {
      const { session } = action;
      return edit(state, 'sessionLookup', session.id, (stored) => {
        const isRenamed = session.title !== undefined && session.title !== stored.title;
        const isRestarted = session.startedAt !== undefined && session.startedAt !== stored.startedAt;
        return {
          ...completeAssign(stored, session, serverNow()),
          ...(isRestarted && { knownStart: knownStartOf(stored) }),
          ...(isRenamed && { renamedAndSaved: false, renamedAt: serverNow() }),
        };
      });
    }
    case ACTIONS.SESSION_SAVED:
      return edit(state, 'sessionLookup', action.id, (session) => confirmed(session, action));
    case ACTIONS.SESSION_GONE:
      return edit(state, 'sessionLookup', action.id, (session) => ({ ...session, isGone: true }));
    case ACTIONS.RENAME_SESSION_SAVED:
      return edit(state, 'sessionLookup', action.id, (session) => ({
        ...session,
        title: action.standingTitle ?? session.title,
        renamedAndSaved: true,
      }));
    case ACTIONS.RESCHEDULE_SESSION_SAVED: {
      const stored = find(state.sessionLookup, action.id);
      const { standingDate } = action;
      const standing = stored && standingDate ? moveSession(state, stored, standingDate) : state;
      const { [action.id]: _sent, ...distantMoves } = standing.distantMoves;
      return edit({ ...standing, distantMoves }, 'sessionLookup', action.id, (session) => ({
        ...session,
        rescheduledAndSaved: true,
      }));
    }
    case ACTIONS.RESCHEDULE_SESSION:
    case ACTIONS.CONTEXT_RESCHEDULE_SESSION: {
      const { session, newDate } = action;
      const seriesMoves = state.seriesMoves.map((series) => ({
        ...series,
        apart: [...series.apart, session.id],
      }));
      return moveSession({ ...state, seriesMoves }, session, newDate);
    }
    case ACTIONS.LATER_SESSIONS_FOLLOW: {
      const { id, to } = action;
      const stored = find(state.sessionLookup, id);
      const earlier = stored?.rescheduledAndSaved === false && {
        earlier: { date: stored.dateString, enteredAt: stored.rescheduledAt },
      };
      const series = { id, to, enteredAt: serverNow(), apart: [], ...earlier };
      return { ...state, seriesMoves: [...state.seriesMoves, series] };
    }
    case ACTIONS.LATER_SESSIONS_FOUND:
      return moveLaterSessions(state, action);
    case ACTIONS.UNSENT_RECORDS_TAKEN_IN:
      return followDays(state, { ...state, ...withUnsent(state, action) }, action.sessions);
    case ACTIONS.UNSENT_MOVES_TAKEN_IN:
      return {
        ...state,
        seriesMoves: [...action.seriesMoves, ...state.seriesMoves],
        distantMoves: { ...action.distantMoves, ...state.distantMoves },
      };

    case ACTIONS.APPEND_SESSION: {
      const { date, session } = action;
      const day = [session.id, ...(state.dateLookup[date] ?? [])];
      return { ...state, dateLookup: { ...state.dateLookup, [date]: day } };
    }
    case ACTIONS.ASSOCIATE_SESSION_ID_WITH_LOCAL_SESSION_ID:
      return associate(state, action);

    case ACTIONS.REMOVE_LOCAL_SESSION:
      return removeSession(state, action.id);
    case ACTIONS.PROGRAM_WORKOUT_DELETED:
      return sessionsOfPlan(state, action.programWorkoutId).reduce(
        (rest, { id }) => removeSession(rest, id),
        state,
      );

    case ACTIONS.PRE_WORKOUT_SURVEY_DATA_LOADED:
      return { ...state, ...replaceSurveys(state, action.surveys) };
    case ACTIONS.SET_PRE_WORKOUT_SURVEY_DATA: {
      const answer = { selected: [action.answerId], saved: false, enteredAt: serverNow() };
      return { ...state, surveyLookup: editQuestion(state, action, answer) };
    }
    case ACTIONS.PRE_WORKOUT_SURVEY_DATA_SAVED: {
      const { standingAnswerId } = action;
      const answer = { saved: true, ...(standingAnswerId && { selected: [standingAnswerId] }) };
      return { ...state, surveyLookup: editQuestion(state, action, answer) };
    }
    case ACTIONS.INSTRUCTIONS_VIEWED:
      return { ...state, viewedInstructions: { ...state.viewedInstructions, [action.id]: true } };
    case ACTIONS.SET_TRAINING_TEAM_FILTER:
      return { ...state, filtered: action.filtered };

    case ACTIONS.RESTORED: {
      const stored = action.payload?.training;
      if (!stored) return state;
      const { programWorkoutToSessionLookup, viewedInstructions, lastLoadedTimestamp } = initial;
      return forgetUnmade({
        ...initial,
        ...stored,
        programWorkoutToSessionLookup,
        viewedInstructions,
        lastLoadedTimestamp,
      });
    }
    case ACTIONS.TIDIED:
      return forgetCalendars({ ...state, ...withoutQuestions(state) }, new Set(action.forgotten));
    default:
      return state;
  }
}

/** The start that this device knows of. One that was taken back here counts until the server has heard that. */
const knownStartOf = ({ startedAt, knownStart, unsavedFields }: TrainingSession) =>
  startedAt ?? (unsavedFields?.includes('startedAt') ? knownStart : null) ?? null;

type Movable = Pick<TrainingSession, 'id' | 'athleteId'>;

/** Puts a session on another day of its calendar, for the server to hear of. */
function moveSession(
  state: TrainingState,
  { id, athleteId }: Movable,
  newDate: string,
  { rescheduledAt = serverNow(), movesAlong }: Partial<DistantMove> = {},
): TrainingState {
  // Not the day on which the person saw it: a load may have moved it since.
  const previousDate = find(state.sessionLookup, id)?.dateString;
  const { [id]: _outdated, ...distantMoves } = state.distantMoves;
  const moved = edit({ ...state, distantMoves }, 'sessionLookup', id, (stored) => ({
    ...stored,
    dateString: newDate,
    // A session that nobody has named has its day for a title.
    title: stored.title === stored.dateString ? newDate : stored.title,
    rescheduledAndSaved: false,
    rescheduledAt,
    movesAlong,
  }));
  return listOnDay(moved, { id, athleteId }, previousDate, newDate);
}

function listOnDay(
  state: TrainingState,
  { id, athleteId }: Movable,
  previousDate: string | undefined,
  newDate: string,
): TrainingState {
  const move = (days: SessionsByDate = {}) => ({
    ...days,
    ...(previousDate &&
      days[previousDate] && {
        [previousDate]: days[previousDate].filter((sessionId) => sessionId !== id),
      }),
    [newDate]: [...(days[newDate] ?? []).filter((sessionId) => sessionId !== id), id],
  });
  if (!athleteId) return { ...state, dateLookup: move(state.dateLookup) };
  const days = move(state.contextDateLookup[athleteId]);
  return { ...state, contextDateLookup: { ...state.contextDateLookup, [athleteId]: days } };
}

/** A session that was moved on another device leaves its old day here, also when only its new day was loaded. */
const followDays = (before: TrainingState, after: TrainingState, loaded: SessionRecords['sessions']) =>
  Object.values(loaded).reduce((rest, { id }) => {
    const [stored, session] = [find(before.sessionLookup, id), find(after.sessionLookup, id)];
    if (!stored || !session || stored.dateString === session.dateString) return rest;
    return listOnDay(rest, session, stored.dateString, session.dateString);
  }, after);

/**
 * A session may have moved along with one series, and then have been moved as the first of another. The second move starts
 * from the day to which the first one has brought it.
 */
const startingFrom =
  (id: number, date: string, { enteredAt }: SeriesMove) =>
  (next: SeriesMove): SeriesMove =>
    next.id === id && !next.earlier ? { ...next, earlier: { date, enteredAt } } : next;

/** The server has said which sessions follow the first of the series. */
function moveLaterSessions(
  state: TrainingState,
  { id, moves }: Extract<TrainingAction, { moves: unknown }>,
): TrainingState {
  const [series, ...seriesMoves] = state.seriesMoves;
  // Another tab of the browser had the same answer first, and has told this one.
  if (series?.id !== id) return state;
  const athleteId = find(state.sessionLookup, id)?.athleteId;
  let next: TrainingState = { ...state, seriesMoves };
  for (const { savedWorkoutId, dateRescheduled: date } of moves) {
    const stored = find(next.sessionLookup, savedWorkoutId);
    // A session that was begun stays on its day. The server may not have heard that yet, and move it along.
    const isStarted = stored && countStartedBlocks(stored, state.blockLookup, state.exerciseLookup) > 0;
    if (isStarted) continue;
    if (series.apart.includes(savedWorkoutId)) {
      next = { ...next, seriesMoves: next.seriesMoves.map(startingFrom(savedWorkoutId, date, series)) };
      continue;
    }
    const move = { date, athleteId, rescheduledAt: series.enteredAt, movesAlong: true };
    next = stored
      ? moveSession(next, stored, date, move)
      : { ...next, distantMoves: { ...next.distantMoves, [savedWorkoutId]: move } };
  }
  return next;
}

function load(
  state: TrainingState,
  action: Extract<TrainingAction, { sessionsByDate: SessionsByDate }>,
): TrainingState {
  const { sessionsById, sessionsByDate, blocks, exercises, ignoreDateLookup } = action;
  const person = 'id' in action ? action.id : 0;
  const found = Object.values(sessionsById).map(({ programWorkoutId, id }) => [programWorkoutId, id]);
  const records = { sessions: sessionsById, blocks, exercises };
  const next = {
    ...followDays(state, { ...state, ...replaceRecords(state, records) }, sessionsById),
    programWorkoutToSessionLookup: {
      ...state.programWorkoutToSessionLookup,
      [person]: { ...state.programWorkoutToSessionLookup[person], ...Object.fromEntries(found) },
    },
  };
  const replace = (days: SessionsByDate = {}) =>
    ignoreDateLookup ? days : replaceDays(days, sessionsByDate, next.sessionLookup);

  const loaded =
    'id' in action
      ? {
          ...next,
          contextDateLookup: {
            ...next.contextDateLookup,
            [action.id]: replace(next.contextDateLookup[action.id]),
          },
        }
      : {
          ...next,
          dateLookup: replace(next.dateLookup),
          lastLoadedTimestamp: ignoreDateLookup ? next.lastLoadedTimestamp : Date.now(),
        };
  // Sessions that this device did not have until now take the day to which they were moved meanwhile.
  return Object.values(sessionsById)
    .filter(({ id }) => id in state.distantMoves)
    .reduce((rest, session) => {
      const move = state.distantMoves[session.id];
      return moveSession(rest, session, move.date, move);
    }, loaded);
}

type Stored = {
  sessionLookup: TrainingSession;
  blockLookup: TrainingBlock;
  exerciseLookup: TrainingExercise;
};

/** Changes one stored record. When there is none, or nothing changes, all keeps its identity. */
function edit<Key extends keyof Stored>(
  state: TrainingState,
  key: Key,
  id: number,
  change: (stored: Stored[Key]) => Stored[Key],
): TrainingState {
  const lookup = state[key] as Lookup<Stored[Key]>;
  const stored = find(lookup, id);
  if (!stored) return state;
  const next = change(stored);
  return isDeepEqual(stored, next) ? state : { ...state, [key]: put(lookup, id, next) };
}

/** The server has made the session and given it an id. Open screens may hold its temporary one: it is found by both. */
function associate(
  state: TrainingState,
  action: Extract<TrainingAction, { temporarySessionId: number }>,
): TrainingState {
  const { temporarySessionId, id, date, programWorkoutId } = action;
  const local = find(state.sessionLookup, temporarySessionId);
  // A load may have brought it already, with all that it holds.
  const session = find(state.sessionLookup, id) ?? (local && confirmed({ ...local, id, programWorkoutId }));
  const day = state.dateLookup[date];
  return {
    ...state,
    ...(session && {
      sessionLookup: merge(state.sessionLookup, { [temporarySessionId]: session, [id]: session }),
    }),
    ...(day && {
      dateLookup: {
        ...state.dateLookup,
        [date]: [...new Set(day.map((sessionId) => (sessionId === temporarySessionId ? id : sessionId)))],
      },
    }),
  };
}

/** The stored sessions of one program workout: a coach may hold those of several athletes. */
export const sessionsOfPlan = ({ sessionLookup }: TrainingState, programWorkoutId: number) =>
  entries(sessionLookup).flatMap(([id, session]) =>
    id === session.id && session.programWorkoutId === programWorkoutId ? session : [],
  );

/** Takes a session from whichever day it stands on, with all that was logged in it. */
function removeSession(state: TrainingState, id: number): TrainingState {
  const takeOff = (days: SessionsByDate): SessionsByDate => {
    const listing = Object.entries(days).filter(([, ids]) => ids.includes(id));
    const lists = listing.map(([date, ids]) => [date, ids.filter((sessionId) => sessionId !== id)]);
    return { ...days, ...Object.fromEntries(lists) };
  };
  const session = find(state.sessionLookup, id);
  const athleteId = session?.athleteId;
  const blocks = session?.blocks ?? [];
  const exercises = blocks.flatMap((blockId) => find(state.blockLookup, blockId)?.exercises ?? []);
  return {
    ...state,
    ...(athleteId
      ? {
          contextDateLookup: {
            ...state.contextDateLookup,
            [athleteId]: takeOff(state.contextDateLookup[athleteId] ?? {}),
          },
        }
      : { dateLookup: takeOff(state.dateLookup) }),
    sessionLookup: remove(state.sessionLookup, id),
    blockLookup: blocks.reduce(remove, state.blockLookup),
    exerciseLookup: exercises.reduce(remove, state.exerciseLookup),
  };
}

/** Takes away sessions that the server had not made when the app ended: nothing would ever come of them. */
const forgetUnmade = (state: TrainingState) =>
  entries(state.sessionLookup)
    .filter(([, { isLocalToDevice, programWorkoutId }]) => isLocalToDevice && !programWorkoutId)
    .reduce((rest, [id]) => removeSession(rest, id), state);

function forgetCalendars(state: TrainingState, athleteIds: ReadonlySet<number>): TrainingState {
  if (athleteIds.size === 0) return state;
  const stays = ({ athleteId }: { athleteId?: number }) => !athleteId || !athleteIds.has(athleteId);
  const withoutThem = <T>(lookup: ById<T>, isKept: (key: number, value: T) => boolean): ById<T> =>
    Object.fromEntries(Object.entries(lookup).filter(([key, value]) => isKept(Number(key), value)));
  return {
    ...state,
    contextDateLookup: withoutThem(state.contextDateLookup, (athleteId) => !athleteIds.has(athleteId)),
    sessionLookup: filter(state.sessionLookup, stays),
    blockLookup: filter(state.blockLookup, stays),
    exerciseLookup: filter(state.exerciseLookup, stays),
    surveyLookup: withoutThem(state.surveyLookup, (sessionId) =>
      stays(find(state.sessionLookup, sessionId) ?? {}),
    ),
  };
}

export const setTeamFilter = (filtered: readonly number[]) => ({
  type: ACTIONS.SET_TRAINING_TEAM_FILTER,
  filtered: [...filtered],
});

export const surveyDataLoaded = (surveys: Surveys) => ({
  type: ACTIONS.PRE_WORKOUT_SURVEY_DATA_LOADED,
  surveys,
});
