/*
 * Renames a session from an editable title. The hook holds the text while it is typed; saving
 * clears that text and dispatches the rename, which writes to the store first and asks the server
 * second.
 */
import { useState } from 'react';
import type { AppDispatch } from '@/app/store';
import { isGood } from '@/core/client';
import { EventTrackingService } from '@/core/EventTrackingService';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { SEGMENT_EVENTS } from '@/core/usageEvents';
import { updateWorkout } from '@/programming/api';
import { ACTIONS } from '@/training/training';
import type { TrainingSession } from '@/training/trainingTransform';

/** Shows the new title at once. A refused one is taken back: the next load would bring the old one anyway. */
export const modifySessionTitle =
  ({ id, workoutId, title: previousTitle }: TrainingSession, title: string) =>
  async (dispatch: AppDispatch) => {
    dispatch({ type: ACTIONS.SAVE_SESSION_DATA, session: { id, title } });
    // A call that rejects ends as undefined instead of throwing, so the lines below still run.
    const reply = await updateWorkout(workoutId, { title }).catch(() => undefined);
    if (isGood(reply)) return;
    dispatch({ type: ACTIONS.SAVE_SESSION_DATA, session: { id, title: previousTitle } });
    dispatch(
      setFeedback(
        'Session Not Renamed',
        'Its old title is back. Please try again when you are online.',
        FEEDBACK_TYPES.ERROR,
      ),
    );
  };

export function useEditSessionTitle(
  session: TrainingSession,
  setEditableTitleHasFocus: (hasFocus: boolean) => void,
) {
  const dispatch = useAppDispatch();
  // What is typed; the stored title shows while nobody types.
  const [typedTitle, setTypedTitle] = useState<string>();

  function saveSessionTitle() {
    setEditableTitleHasFocus(false);
    // Clears the state for the next draw. The constant typedTitle keeps its value during this
    // call, so the lines below can still read it.
    setTypedTitle(undefined);
    // Undefined means that nothing was typed, which differs from a title that was emptied.
    if (typedTitle === undefined) return;
    // An emptied title falls back to the session's date text, so no blank one is sent.
    const title = typedTitle || session.dateString;
    // The same title again costs no request and no event.
    if (title === session.title) return;
    dispatch(modifySessionTitle(session, title));
    EventTrackingService.track(SEGMENT_EVENTS['AthleteSession-RenameSession-Saved'].key, {
      newSessionTitle: title,
    });
  }

  // With ?? an emptied field stays empty while typing; || would bring the stored title back at
  // once.
  return { sessionTitle: typedTitle ?? session.title, setSessionTitle: setTypedTitle, saveSessionTitle };
}
