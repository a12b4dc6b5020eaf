import { isBlockStarted } from '@/training/sessionStatistics';
import type { TrainingBlock, TrainingExercise, TrainingSession } from '@/training/trainingTransform';

type SessionRecords = {
  session: TrainingSession;
  blocks: Record<number, TrainingBlock>;
  exercises: Record<number, TrainingExercise>;
  /** The mean of the session's readiness answers. */
  averageReadinessScore?: number;
};

/** Whether a session shows its start button, which goes once anything of it is recorded, and what that says. */
export function getSessionProgress({
  session,
  blocks,
  exercises,
  averageReadinessScore = 0,
}: SessionRecords) {
  const { startedAt, endedAt, rpe, athleteId, preWorkoutSurvey } = session;
  const hasLasted = startedAt && endedAt ? endedAt - startedAt >= LEAST_SECONDS : false;
  const isRecorded =
    Boolean(rpe) ||
    (Boolean(preWorkoutSurvey) && averageReadinessScore > 0) ||
    hasLasted ||
    session.blocks.some((id) => isBlockStarted(blocks[id], (exerciseId) => exercises[exerciseId]));
  return {
    buttonText: athleteId ? 'Log for Athlete' : startedAt ? 'Resume Session' : 'Start Session',
    shouldShowButton: !isRecorded && (session.blocks.length === 0 || !session.completed),
  };
}

/** A shorter session was only looked into. */
const LEAST_SECONDS = 30;
