/*
 * Reports to event tracking that a session was started or opened. The first event needs only the
 * session itself, while the second also carries progress, counts and notes, some of which come
 * from the block and exercise records in the store.
 */
import type { AppDispatch, RootState } from '@/app/store';
import { EventTrackingService } from '@/core/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usageEvents';
import {
  getSessionDurationInMinutes,
  getSessionExerciseCount,
  getSessionPercentComplete,
  getSessionTotalBlockCount,
} from '@/training/sessionStatistics';
import type { TrainingState } from '@/training/training';
import type { TrainingSession } from '@/training/trainingTransform';

/**
 * A plain function: calling it sends the event, without a dispatch.
 */
export const trackSessionStarted = ({ teamId, dateString, programWorkoutId }: TrainingSession) =>
  EventTrackingService.track(SEGMENT_EVENTS.SessionStarted.key, {
    teamPrescribedId: teamId,
    dateSessionPrescribed: dateString,
    programWorkoutId,
  });

/**
 * The session holds only the ids of its blocks, so the percentage and the exercise count need the
 * lookups too.
 */
const generateSessionEventPayload = (
  session: TrainingSession,
  { blockLookup, exerciseLookup }: TrainingState,
) => ({
  teamPrescribedId: session.teamId,
  dateSessionPrescribed: session.dateString,
  programWorkoutId: session.programWorkoutId,
  percentCompleted: getSessionPercentComplete(session.blocks, blockLookup, exerciseLookup),
  trainingTime: getSessionDurationInMinutes(session.startedAt, session.endedAt),
  notes: session.notes,
  blockCount: getSessionTotalBlockCount(session.blocks),
  exerciseCount: getSessionExerciseCount(session.blocks, blockLookup),
  notesPublic: session.publicNotes,
  intensity: session.rpe,
});

/**
 * Has to be dispatched, since calling it only returns a function. The lookups are read at
 * dispatch, but the session is the one passed in.
 */
export const trackSessionOpened =
  (session: TrainingSession) => (_dispatch: AppDispatch, getState: () => RootState) =>
    EventTrackingService.track(
      SEGMENT_EVENTS.SessionOpened.key,
      generateSessionEventPayload(session, getState().training),
    );
