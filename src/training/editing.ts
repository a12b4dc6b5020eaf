import type { AppDispatch, RootState } from '@/app/store';
import { PARAM_TYPE_LINEAR, PARAM_TYPE_NONE, PARAM_TYPE_WEIGHT_PERCENT } from '@/common/parameterTypes';
import { serverNow } from '@/core/server/serverClock';
import { HapticGenerator } from '@/platform/touch/haptics';
import { isBlockComplete, isExerciseComplete } from './completion';
import { find } from './lookup';
import {
  isOnOwnCalendar,
  renewFigures,
  saveBlock,
  saveExercise,
  saveSession,
  saveSurveyAnswer,
} from './saving';
import { PARAMS, SETS, type SetFields } from './sets';
import { ACTIONS, type Patch } from './training';
import {
  inOneUnit,
  type TrainingBlock,
  type TrainingExercise,
  type TrainingSession,
} from './trainingTransform';

type GetState = () => RootState;

/** The change is in the store by now. Without a connection it stays there, unsaved, for the next flush. */
const send =
  (...saves: ReturnType<typeof saveSession>[]) =>
  async (dispatch: AppDispatch) => {
    await Promise.all(saves.map((save) => dispatch(save)));
    dispatch(renewFigures());
  };

const PRESCRIBED_ON_THEIR_OWN: readonly number[] = [
  PARAM_TYPE_NONE,
  PARAM_TYPE_LINEAR,
  PARAM_TYPE_WEIGHT_PERCENT,
];

/** On the own calendar what is logged becomes the prescription, but for percentages and progressions. */
function prescribeLogged(exercise: TrainingExercise) {
  const prescription: SetFields = {};
  for (const param of PARAMS) {
    if (PRESCRIBED_ON_THEIR_OWN.includes(exercise[`param_${param}_type`])) continue;
    for (const set of SETS.slice(0, exercise.instanceSetCount)) {
      prescription[`param_${param}_rx_${set}`] = exercise[`param_${param}_data_${set}`];
    }
  }
  return prescription;
}

/** Stores what was logged of an exercise, and with it whether its block is done; then saves both. */
export const updateExerciseAction =
  (changes: Patch<TrainingExercise>) => async (dispatch: AppDispatch, getState: GetState) => {
    const { training, user } = getState();
    const stored = find(training.exerciseLookup, changes.id);
    if (!stored) return;
    const logged = { ...stored, ...inOneUnit(stored, changes) };
    const isOwn = isOnOwnCalendar(find(training.sessionLookup, logged.sessionId), user);
    const exercise = {
      ...changes,
      ...(isOwn && prescribeLogged(logged)),
      completed: isExerciseComplete(logged),
    };
    dispatch({ type: ACTIONS.SAVE_EXERCISE_DATA, exercise });
    dispatch({ type: ACTIONS.SAVE_EXERCISE_DATA_FOR_BLOCK, exercise: stored });
    await dispatch(send(saveExercise(stored.id), saveBlock(stored.blockId)));
  };

/** The same, and the phone vibrates shortly to confirm it. */
export const updateExerciseAndBlock = (changes: Patch<TrainingExercise>) => async (dispatch: AppDispatch) => {
  HapticGenerator?.generate('impact');
  await dispatch(updateExerciseAction(changes));
};

/** Stores a block's score, notes and completion. The first entry in a session starts its clock. */
export const updateBlock =
  (block: Patch<TrainingBlock>) => async (dispatch: AppDispatch, getState: GetState) => {
    const stored = find(getState().training.blockLookup, block.id);
    if (!stored) return;
    dispatch({ type: ACTIONS.SAVE_LEADERBOARD_DATA, block });
    const saving = dispatch(send(saveBlock(block.id)));
    dispatch(startClock(stored.sessionId));
    await saving;
  };

export const setLeaderboardValue =
  (block: Patch<TrainingBlock>, leaderboardValue: TrainingBlock['leaderboardValue'], rx: 0 | 1) =>
  (dispatch: AppDispatch, getState: GetState) => {
    HapticGenerator?.generate('impact');
    const { training } = getState();
    const stored = find(training.blockLookup, block.id);
    if (!stored) return;
    const scored = { ...stored, ...block, leaderboardValue, rx };
    scored.completed = isBlockComplete(scored, training.exerciseLookup);
    dispatch(updateBlock({ ...block, leaderboardValue, rx, completed: scored.completed }));
  };

export const updateSession = (changes: Patch<TrainingSession>) => async (dispatch: AppDispatch) => {
  dispatch({ type: ACTIONS.SAVE_SESSION_DATA, session: changes });
  await dispatch(send(saveSession(changes.id)));
};

export const setStartTime = ({ id }: Pick<TrainingSession, 'id'>) =>
  updateSession({ id, startedAt: serverNow() });

/** A finished session may have no end: if it was left open until the next day, nobody knows it. */
export const isOver = ({ completed, endedAt }: Pick<TrainingSession, 'completed' | 'endedAt'>) =>
  completed || Boolean(endedAt);

/** Starts a session's clock with the first thing that is logged. One that is over keeps its times, whatever is added. */
export const startClock = (sessionId: number) => (dispatch: AppDispatch, getState: GetState) => {
  const session = find(getState().training.sessionLookup, sessionId);
  if (session && !session.startedAt && !isOver(session)) dispatch(setStartTime(session));
};

export const resetStartTime = ({ id }: Pick<TrainingSession, 'id'>) => updateSession({ id, startedAt: null });

/** Answers a question of the readiness survey. */
export const setSurveyData =
  (sessionId: number, questionId: number, answerId: number) => async (dispatch: AppDispatch) => {
    dispatch({ type: ACTIONS.SET_PRE_WORKOUT_SURVEY_DATA, sessionId, questionId, answerId });
    await dispatch(send(saveSurveyAnswer(sessionId, questionId)));
  };

/**
 * Stores a value while it is still being typed, for screens that show it from its record. The keypad of the logging screen
 * keeps typed values apart until it closes.
 */
export const updateExerciseView = (exercise: Patch<TrainingExercise>) => ({
  type: ACTIONS.SAVE_EXERCISE_VALUE,
  exercise,
});
