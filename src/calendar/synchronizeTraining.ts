import type { AppDispatch, RootState } from '@/app/store';
import {
  saveBlock,
  saveExercise,
  saveReschedule,
  saveSession,
  saveSessionTitle,
  saveSurveyAnswer,
} from '@/training/saving';
import { getUnsavedItems, type UnsavedItems } from '@/training/unsavedItems';

/**
 * Sends what is unsaved, one call at a time, and then runs the load that waits for it. An item that the server
 * refuses stays unsaved and the others follow; without a connection all of it fails, the load too.
 */
export const synchronizeTraining =
  (items: UnsavedItems, onDone: () => unknown) => async (dispatch: AppDispatch) => {
    const saves = [
      ...items.exercises.map(saveExercise),
      ...items.blocks.map(saveBlock),
      ...items.sessions.map(saveSession),
      ...items.rescheduledSessions.map(saveReschedule),
      ...items.renamedSessions.map(saveSessionTitle),
      ...items.questions.map(({ sessionId, questionId }) => saveSurveyAnswer(sessionId, questionId)),
    ];
    for (const save of saves) await dispatch(save);
    await onDone();
  };

/** Goes before every load of days that may hold what the server has not heard yet. */
export const checkForUnsavedDataAndRefresh =
  (load: () => unknown) => (dispatch: AppDispatch, getState: () => RootState) =>
    dispatch(synchronizeTraining(getUnsavedItems(getState().training), load));
