import {
  getSessionDurationInMinutes,
  getSessionExerciseCount,
  getSessionPercentComplete,
  getSessionTotalBlockCount,
} from '@/training/sessionStatistics';
import type { TrainingState } from '@/training/training';
import type { TrainingSession } from '@/training/trainingTransform';

/** What usage events tell of a session. */
export const generateSessionEventPayload = (
  session: TrainingSession,
  { blockLookup, exerciseLookup }: Pick<TrainingState, 'blockLookup' | 'exerciseLookup'>,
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
