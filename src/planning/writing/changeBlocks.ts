import type { AppDispatch, RootState } from '@/app/store';
import { alertFailure, explain } from '@/core/feedback';
import type { Answer, Failure } from '@/core/server/ask';
import {
  addExercises,
  addSuperset,
  deletePrescribedCircuit,
  deletePrescribedExercise,
  linkWorkoutSets,
  reorderWorkoutSets,
  unlinkWorkoutSetExercises,
  type WorkoutReply,
} from '@/planning/api';
import { ACTIONS, type TemplateState } from '@/planning/template';
import { flattenWorkoutSets, TemplateTransform } from '@/planning/templateTransform';
import { animateNextLayout } from '@/platform/scrolling/animateNextLayout';
import { showAlert } from '@/platform/windows/dialog';
import { nextMoment } from '@/training/moments';
import { saveAll } from '@/training/saving';
import { noteBlocks, withOwnWords } from './ownWords';
import { reloadWorkout, sendPlans } from './sendPlans';

// Only the server decides which blocks a session has, and which exercises they hold. So each of these changes waits for its
// answer, and tells whether it was made.

type GetState = () => RootState;

/** Replaces the blocks of a workout by those of a reply. What was written after `askedAt`, the moment of the call, stays. */
export const replaceWorkoutSets =
  (workoutId: number, { workoutSets = [] }: WorkoutReply, askedAt: number) =>
  (dispatch: AppDispatch, getState: GetState) => {
    const records = flattenWorkoutSets(TemplateTransform.deserializeWorkoutSets(workoutSets, workoutId));
    noteBlocks(workoutId);
    dispatch({
      type: ACTIONS.REPLACE_WORKOUT_SETS,
      workoutId,
      workoutSetIds: workoutSets.map(({ id }) => id),
      ...withOwnWords(getState(), records, askedAt),
    });
  };

/**
 * The last change that is under way in each session, and whether it was made: the next one waits for it, or an old reply
 * could overtake a new one.
 */
const turns = new Map<number, Promise<boolean>>();

/** The last change that is under way in a session, for what has to wait for it; undefined if there is none. */
export const changeUnderWay = (workoutId: number) => turns.get(workoutId);

/** Sends all that is unsent: the server copies a session as it has it. Answers why, if it still lacks anything. */
export const sendBeforeCopy = () => async (dispatch: AppDispatch) => {
  await Promise.all(turns.values());
  return (await dispatch(sendPlans())) ?? dispatch(saveAll);
};

const changeBlocks =
  (
    workoutId: number,
    call: (template: TemplateState) => Promise<Answer<WorkoutReply>>,
    tell: (failure: Failure) => void,
    { isDoneWhenGone = false, takesWords = false } = {},
  ) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    const turn = Promise.withResolvers<boolean>();
    const before = turns.get(workoutId);
    turns.set(workoutId, turn.promise);
    await before;
    let isDone = false;
    try {
      const notSent = takesWords ? await dispatch(sendPlans()) : undefined;
      const askedAt = nextMoment();
      const { data, error } = notSent ? { error: notSent } : await call(getState().template);
      if (data) {
        animateNextLayout();
        dispatch(replaceWorkoutSets(workoutId, data, askedAt));
        isDone = true;
        return isDone;
      }
      isDone = isDoneWhenGone && error.reason === 'gone';
      if (!isDone) tell(error);
      // The change may have been made although its answer was lost, or somebody else has changed the session.
      await dispatch(reloadWorkout(workoutId));
      return isDone;
    } finally {
      if (turns.get(workoutId) === turn.promise) turns.delete(workoutId);
      turn.resolve(isDone);
    }
  };

const tell = (title: string) => (failure: Failure) => alertFailure(title, failure);

/** When the server joins or splits blocks, it uses the titles and instructions that it has: they must be the latest. */
const WITH_WORDS = { takesWords: true };

/** Makes one superset of a block and the one before it. */
export const mergeBlocks = (workoutId: number, previousId: number, workoutSetId: number) =>
  changeBlocks(
    workoutId,
    ({ workoutSetLookup, workoutSetExerciseLookup }) => {
      // The previous block may have been joined to another one meanwhile: then its exercises are in that one.
      const [exerciseId] = workoutSetLookup[previousId]?.workoutSetExercises ?? [];
      const standingId = workoutSetExerciseLookup[exerciseId]?.workoutSetId ?? previousId;
      return linkWorkoutSets(workoutId, standingId, workoutSetId);
    },
    (failure) =>
      showAlert(
        'Error',
        failure.reason === 'refused'
          ? `There was an error linking your exercises. ${failure.message ?? 'Please try again.'}`
          : explain(failure),
      ),
    WITH_WORDS,
  );

/** The exercise and those after it become a block of their own. */
export const splitBlock = (workoutId: number, workoutSetExerciseId: number) =>
  changeBlocks(
    workoutId,
    () => unlinkWorkoutSetExercises(workoutId, workoutSetExerciseId),
    tell('Superset Not Split'),
    WITH_WORDS,
  );

export const putBlocksInOrder = (workoutId: number, workoutSetIds: number[]) =>
  changeBlocks(workoutId, () => reorderWorkoutSets(workoutId, workoutSetIds), tell('Order Not Saved'));

export const removeExercise = (workoutId: number, workoutSetExerciseId: number) =>
  changeBlocks(
    workoutId,
    () => deletePrescribedExercise(workoutSetExerciseId),
    tell('Exercise Not Deleted'),
    { isDoneWhenGone: true },
  );

export const removeBlock = (workoutId: number, workoutSetId: number) =>
  changeBlocks(workoutId, () => deletePrescribedCircuit(workoutSetId), tell('Circuit Not Deleted'), {
    isDoneWhenGone: true,
  });

type ChosenItem = { id: number; isCircuit: boolean };

/** Adds a block for each chosen exercise and circuit, in the order in which they were chosen. */
export function addToWorkout(workoutId: number, chosen: ChosenItem[]) {
  const ordered = chosen.map((item, index) => ({ ...item, order: index + 1 }));
  const exercises = ordered.filter(({ isCircuit }) => !isCircuit);
  const circuits = ordered.filter(({ isCircuit }) => isCircuit);
  return changeBlocks(
    workoutId,
    () =>
      addExercises(
        workoutId,
        exercises.map(({ id, order }) => ({ exerciseId: id, order })),
        circuits.map(({ id, order }) => ({ circuitId: id, order })),
      ),
    tell('Exercises Not Added'),
  );
}

export const addSupersetToWorkout = (workoutId: number, chosen: ChosenItem[]) =>
  changeBlocks(
    workoutId,
    () =>
      addSuperset(
        workoutId,
        chosen.map(({ id }, index) => ({ exerciseId: id, order: index + 1 })),
      ),
    tell('Superset Not Added'),
  );
