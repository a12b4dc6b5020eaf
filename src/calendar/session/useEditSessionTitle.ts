import { useEffect, useEffectEvent, useState } from 'react';
import type { AppDispatch } from '@/app/store';
import { EventTrackingService } from '@/core/EventTrackingService';
import { useAppDispatch } from '@/core/hooks';
import { console } from '@/core/logger';
import { SEGMENT_EVENTS } from '@/core/usageEvents';
import { onLeave } from '@/platform/onLeave';
import { saveSessionTitle } from '@/training/saving';
import { ACTIONS } from '@/training/training';
import type { TrainingSession } from '@/training/trainingTransform';

/** Shows the new title at once and sends it, or keeps it for the next connection. */
const modifySessionTitle = (id: number, title: string) => async (dispatch: AppDispatch) => {
  dispatch({ type: ACTIONS.SAVE_SESSION_DATA, session: { id, title } });
  await dispatch(saveSessionTitle(id)).catch(console.warn);
};

export function useEditSessionTitle(
  session: TrainingSession,
  setEditableTitleHasFocus: (hasFocus: boolean) => void,
) {
  const dispatch = useAppDispatch();
  // What is typed; the stored title shows while nobody types.
  const [typedTitle, setTypedTitle] = useState<string>();

  function keepTyped() {
    setTypedTitle(undefined);
    if (typedTitle === undefined) return;
    const title = typedTitle.trim() || session.dateString;
    if (title === session.title) return;
    dispatch(modifySessionTitle(session.id, title));
    EventTrackingService.track(SEGMENT_EVENTS['AthleteSession-RenameSession-Saved'].key, {
      newSessionTitle: title,
    });
  }

  // Who leaves the app while typing may not come back to the field.
  const leave = useEffectEvent(keepTyped);
  useEffect(() => onLeave(() => leave()), []);

  function saveSessionTitle() {
    setEditableTitleHasFocus(false);
    keepTyped();
  }

  return { sessionTitle: typedTitle ?? session.title, setSessionTitle: setTypedTitle, saveSessionTitle };
}
