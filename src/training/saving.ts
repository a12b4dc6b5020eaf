import type { AppDispatch, RootState } from '@/app/store';
import { getFutureSessionsToReschedule } from '@/calendar/api';
import type { Answer, Failure } from '@/core/server/ask';
import { outdate } from '@/core/server/serverData';
import { renameWorkout } from '@/planning/api';
import {
  planAthleteSessionExercise,
  rescheduleSession,
  setSurveyAnswer,
  updateAthleteSessionExercise,
  updateExercise,
  updateSavedWorkoutSet,
  updateSession,
} from './api';
import { tellOfLaterNotes } from './laterNotes';
import { getDayOfSession, getProgramsInRange } from './loading';
import { find } from './lookup';
import { noteSave } from './moments';
import type { SavedField } from './schemas';
import { figures, inTurn, type SaveThunk, save } from './sync/save';
import { ACTIONS, type RecordSaved, type TrainingState } from './training';
import { type TrainingExercise, type TrainingSession, TrainingTransform } from './trainingTransform';
import { getUnsavedItems } from './unsavedItems';

/**
 * After a save: has records and other figures loaded anew. Nobody sees them while a session is being logged, so then it is
 * done once, when that is closed.
 */
export const renewFigures = () => (_dispatch: AppDispatch, getState: () => RootState) => {
  if (!figures.areOld || getState().openSession) return;
  figures.areOld = false;
  outdate('Figures');
};

const takeIn =
  (type: RecordSaved['type'], id: number) =>
  (
    reply: Pick<RecordSaved, 'stands' | 'followsMax'> | undefined,
    sent: { notes?: string | null; unsavedFields?: SavedField[] },
  ): RecordSaved => {
    tellOfLaterNotes(sent, reply?.stands);
    return {
      type,
      id,
      sentFields: sent.unsavedFields,
      stands: reply?.stands,
      followsMax: reply?.followsMax,
    };
  };

/** Notes that are shared stand among the comments of the session. */
const changesComments = ({ saved, unsavedFields = [], postToFeed, publicNotes }: TrainingSession) =>
  !saved &&
  (unsavedFields.includes('postToFeed') || (unsavedFields.includes('notes') && (postToFeed ?? publicNotes)));

export const saveSession =
  (id: number): SaveThunk =>
  async (dispatch, getState) => {
    const session = find(getState().training.sessionLookup, id);
    const failure = await dispatch(sendSession(id));
    if (session && !failure && changesComments(session)) dispatch(getDayOfSession(id));
    return failure;
  };

const sendSession = (id: number) =>
  save(
    'Session',
    id,
    ({ training }) => {
      const session = find(training.sessionLookup, id);
      return session?.saved || session?.isLocalToDevice ? undefined : session;
    },
    (session) => {
      const body = { ...TrainingTransform.serializeSession(session), day: session.dateString };
      return updateSession(id, body, session.athleteId);
    },
    takeIn(ACTIONS.SESSION_SAVED, id),
  );

export const saveBlock = (id: number) =>
  save(
    'Block',
    id,
    ({ training }) => {
      const block = find(training.blockLookup, id);
      return block?.saved ? undefined : block;
    },
    async (block, { training, user }) => {
      const { isMetric = user.use_metric === true } = block;
      const body = TrainingTransform.serializeBlock(block, isMetric);
      const day = find(training.sessionLookup, block.sessionId)?.dateString;
      const answer = await updateSavedWorkoutSet(id, { ...body, day }, block.athleteId);
      // The same number in the other unit is another score.
      const isScored = block.unsavedFields?.some((field) => ['leaderboardValue', 'isMetric'].includes(field));
      if (!answer.error && isScored) outdate('BlockBoards');
      return answer;
    },
    takeIn(ACTIONS.BLOCK_SAVED, id),
  );

/** Whether a session is on the user's own calendar. There, what is logged becomes the plan. */
export const isOnOwnCalendar = (session: TrainingSession | undefined, { personalTeam }: RootState['user']) =>
  session !== undefined && session.teamId === personalTeam?.id && session.teamOrgId === null;

export const saveExercise = (id: number) =>
  save(
    'Exercise',
    id,
    ({ training }) => {
      const exercise = find(training.exerciseLookup, id);
      return exercise?.saved ? undefined : exercise;
    },
    (exercise, { training, user }) => {
      const session = find(training.sessionLookup, exercise.sessionId);
      const day = session?.dateString;
      if (isOnOwnCalendar(session, user)) {
        return updateAthleteSessionExercise(exercise, exercise.unsavedFields, day);
      }
      // Weights go out in the unit in which they were entered: converted, they would be rounded.
      const body = { ...TrainingTransform.serializeExercise(exercise, exercise.isMetric), day };
      return updateExercise(id, body, exercise.athleteId);
    },
    takeIn(ACTIONS.EXERCISE_SAVED, id),
  );

/**
 * Changes what is planned for an exercise of the own calendar. The server has the last word: another kind of
 * parameter or another exercise empties values. What is logged meanwhile waits for its turn and is kept.
 */
export const editOwnExercise =
  (id: number, changes: Partial<TrainingExercise>) =>
  async (dispatch: AppDispatch, getState: () => RootState): Promise<Failure | undefined> => {
    const failure = await dispatch(saveExercise(id));
    if (failure) return failure;
    return inTurn(`Exercise ${id}`, async () => {
      const read = () => find(getState().training.exerciseLookup, id);
      const planned = read();
      if (!planned) return { reason: 'gone' };
      const { data, error } = await planAthleteSessionExercise(planned, changes);
      const stored = read();
      if (error || !stored) return error;
      noteSave('Exercise', id);
      const { exerciseTitle, ...edited } = data;
      const exercise = {
        ...stored,
        ...edited,
        prescribedExerciseId: edited.exerciseId,
        prescribedTitle: exerciseTitle,
        // Sets may have been logged beyond the planned ones.
        instanceSetCount: Math.max(edited.setCount ?? 0, stored.instanceSetCount),
      };
      dispatch({
        type: ACTIONS.REPLACE_EXISTING_SESSIONS,
        sessions: {},
        blocks: {},
        exercises: { [id]: exercise },
      });
      return undefined;
    });
  };

const isInSeries = ({ seriesMoves }: TrainingState, sessionId: number) =>
  seriesMoves.some(({ id }) => id === sessionId);

export const saveReschedule =
  (sessionId: number): SaveThunk =>
  async (dispatch, getState) => {
    const distant = getState().training.distantMoves[sessionId];
    const failure = await dispatch(
      save(
        'Move',
        sessionId,
        ({ training }) => {
          // If later sessions are to follow this one, they are found first: for that the server needs its old day.
          if (isInSeries(training, sessionId)) return undefined;
          const session = find(training.sessionLookup, sessionId);
          if (session?.rescheduledAndSaved === false) return session.dateString;
          return training.distantMoves[sessionId]?.date;
        },
        async (date, { training }) => {
          const move = find(training.sessionLookup, sessionId) ?? distant;
          const answer = await rescheduleSession(sessionId, date, move?.rescheduledAt, move?.movesAlong);
          if (!answer.error) noteSave('Move', sessionId);
          return answer;
        },
        (reply) => ({
          type: ACTIONS.RESCHEDULE_SESSION_SAVED,
          id: sessionId,
          standingDate: reply?.stands?.dateString,
        }),
      ),
    );
    if (distant && !failure) dispatch(showArrival(distant));
    return failure;
  };

/** Loads the day to which a session was moved that is not on this device, so that it shows there. */
const showArrival =
  ({ date, athleteId }: TrainingState['distantMoves'][number]) =>
  (dispatch: AppDispatch, getState: () => RootState) => {
    const { contextDateLookup, dateLookup } = getState().training;
    const days = athleteId ? contextDateLookup[athleteId] : dateLookup;
    if (days?.[date]) dispatch(getProgramsInRange([date], athleteId));
  };

const findLaterSessions = (sessionId: number) =>
  save(
    'Series',
    sessionId,
    ({ training: { seriesMoves } }) => {
      const [series] = seriesMoves;
      return series?.id === sessionId ? `${series.to} ${series.enteredAt}` : undefined;
    },
    async (_choice, { training }) => {
      const [{ to, enteredAt, earlier }] = training.seriesMoves;
      // The server moves the others by as many days as this session, counted from the day on which it knows that: so it first
      // hears of an earlier move.
      const { error } = earlier ? await rescheduleSession(sessionId, earlier.date, earlier.enteredAt) : {};
      return error ? { error } : getFutureSessionsToReschedule(sessionId, to, enteredAt);
    },
    (moves = []) => ({ type: ACTIONS.LATER_SESSIONS_FOUND, id: sessionId, moves }),
  );

/** The moved sessions, in the order of their new days. One that later sessions are to follow waits until these are found. */
function unsentMoves(training: TrainingState) {
  const { rescheduledSessions, distantSessions } = getUnsavedItems(training);
  const newDay = (id: number) =>
    find(training.sessionLookup, id)?.dateString ?? training.distantMoves[id].date;
  return [...rescheduledSessions, ...distantSessions]
    .filter((id) => !isInSeries(training, id))
    .sort((a, b) => (newDay(a) < newDay(b) ? -1 : 1));
}

/**
 * Sends all moves, those of whole series in the order in which they were chosen: each starts where the last one ended,
 * so the server has to have all of that one first.
 */
export const saveMoves: SaveThunk = (dispatch, getState, { writeNow }) =>
  inTurn('all moves', async () => {
    for (;;) {
      const failure = await dispatch(sendEach(unsentMoves(getState().training).map(saveReschedule)));
      if (failure) return failure;
      const { training } = getState();
      const [series] = training.seriesMoves;
      if (!series || unsentMoves(training).length > 0) return undefined;
      const notFound = await dispatch(findLaterSessions(series.id));
      if (notFound) return notFound;
      // The found moves are stored before the first is sent. An app that ended in between would ask for them again, and the
      // server would have those that it has already move twice.
      await writeNow();
    }
  });

/**
 * Moves a session together with its plan. That takes the place of every earlier move, also of one that the server
 * has not heard of; one that is made meanwhile stays.
 */
export const moveWithPlan =
  (session: TrainingSession, newDate: string, move: () => Promise<Answer<object>>) =>
  (dispatch: AppDispatch, getState: () => RootState) =>
    inTurn(`Session ${session.id}`, async () => {
      const readDate = () => find(getState().training.sessionLookup, session.id)?.dateString;
      const previousDate = readDate();
      const answer = await move();
      if (answer.error || !previousDate || readDate() !== previousDate) return answer;
      noteSave('Session', session.id);
      noteSave('Move', session.id);
      dispatch({ type: ACTIONS.RESCHEDULE_SESSION, session, newDate });
      dispatch({ type: ACTIONS.RESCHEDULE_SESSION_SAVED, id: session.id });
      return answer;
    });

export const saveSessionTitle = (sessionId: number) =>
  save(
    'Title',
    sessionId,
    ({ training }) => {
      const session = find(training.sessionLookup, sessionId);
      return session?.renamedAndSaved === false ? session.title : undefined;
    },
    async (title, { training }) => {
      const session = find(training.sessionLookup, sessionId);
      return session
        ? renameWorkout(session.workoutId, title, session.renamedAt)
        : { error: { reason: 'gone' } };
    },
    (reply) => ({
      type: ACTIONS.RENAME_SESSION_SAVED,
      id: sessionId,
      standingTitle: reply?.stands?.title,
    }),
  );

export const saveSurveyAnswer = (sessionId: number, questionId: number) =>
  save(
    'Answer',
    sessionId,
    ({ training }) =>
      training.surveyLookup[sessionId]?.questions.find(({ id, saved }) => id === questionId && !saved),
    ({ selected: [answerId], enteredAt }) => setSurveyAnswer(sessionId, questionId, answerId, enteredAt),
    (reply) => ({
      type: ACTIONS.PRE_WORKOUT_SURVEY_DATA_SAVED,
      sessionId,
      questionId,
      standingAnswerId: reply?.stands?.survey_question_answer_id,
    }),
  );

/** Whether a failure concerns only the record that was sent: the others may get through. */
const concernsOne = ({ reason }: Failure) => reason === 'refused' || reason === 'outage';

/**
 * Sends these one after the other. One that the server refuses, or is too slow for, stays unsaved and the others
 * follow. Without a server it ends there, and answers why.
 */
const sendEach =
  (saves: SaveThunk[]): SaveThunk =>
  async (dispatch) => {
    for (const save of saves) {
      const failure = await dispatch(save);
      if (failure && !concernsOne(failure)) return failure;
    }
    return undefined;
  };

/** Sends all that is unsaved; without a server answers why not. */
export const saveAll: SaveThunk = async (dispatch, getState) => {
  const items = getUnsavedItems(getState().training);
  if (items.unsavedItemCount === 0) return undefined;
  const failure = await dispatch(
    sendEach([
      ...items.exercises.map(saveExercise),
      ...items.blocks.map(saveBlock),
      ...items.sessions.map(saveSession),
      saveMoves,
      ...items.renamedSessions.map(saveSessionTitle),
      ...items.questions.map(({ sessionId, questionId }) => saveSurveyAnswer(sessionId, questionId)),
    ]),
  );
  dispatch(renewFigures());
  return failure;
};
