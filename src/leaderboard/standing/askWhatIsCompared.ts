/*
 * Walks a session's blocks in the store and starts the support queries early. useHasCard decides
 * on the first render of a card, so an answer that isn't cached by then comes too late. An unknown
 * session, or one with an athleteId, asks nothing.
 */
import type { AppDispatch, RootState } from '@/app/store';
import { isLift } from '@/common/parameterTypes';
import { askIfCircuitIsSupported, askIfLiftIsSupported } from '@/leaderboard/api';
import { isCircuit } from '@/training/completion';
import { find } from '@/training/lookup';

/** Has the server say which lifts and circuits of a session are compared with others, before its pages open. */
export const askWhatIsCompared =
  (sessionId: number) => (_dispatch: AppDispatch, getState: () => RootState) => {
    const { sessionLookup, blockLookup, exerciseLookup } = getState().training;
    const session = find(sessionLookup, sessionId);
    if (!session || session.athleteId) return;
    // A block that isn't in the lookup becomes an empty list, which flatMap drops.
    for (const block of session.blocks.flatMap((id) => find(blockLookup, id) ?? [])) {
      if (isCircuit(block)) {
        if (block.comboId) askIfCircuitIsSupported(block.comboId);
        continue;
      }
      for (const id of block.exercises) {
        const exercise = find(exerciseLookup, id);
        if (exercise && isLift(exercise.param_1_type, exercise.param_2_type)) {
          askIfLiftIsSupported(exercise.exerciseId);
        }
      }
    }
  };
