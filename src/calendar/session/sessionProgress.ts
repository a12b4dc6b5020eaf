import { isBlockStarted } from '@/training/sessionStatistics';
import type { TrainingBlock, TrainingExercise, TrainingSession } from '@/training/trainingTransform';

type SessionRecords = {
  session: TrainingSession;
  blocks: Record<number, TrainingBlock>;
  exercises: Record<number, TrainingExercise>;
  /** The mean of the session's readiness answers. */
  averageReadinessScore?: number;
};

/** How far a session has come, and what its start button says while nothing of it is recorded. */
export function getSessionProgress({
  session,
  blocks,
  exercises,
  averageReadinessScore = 0,
}: SessionRecords) {
  const { startedAt, endedAt, rpe, athleteId, preWorkoutSurvey } = session;
  const completedBlocks = session.blocks.filter((id) =>
    isBlockStarted(blocks[id], (exerciseId) => exercises[exerciseId]),
  ).length;
  const totalBlocks = session.blocks.length;
  const readinessScore = preWorkoutSurvey ? averageReadinessScore : 0;
  const sessionDuration = startedAt && endedAt ? Math.max(0, Math.round((endedAt - startedAt) / 60)) : 0;
  const intensity = rpe || 0;
  return {
    completedBlocks,
    totalBlocks,
    readinessScore,
    sessionDuration,
    intensity,
    buttonText: athleteId ? 'Log for Athlete' : startedAt ? 'Resume Session' : 'Start Session',
    shouldShowButton:
      (totalBlocks === 0 || !session.completed) &&
      completedBlocks + readinessScore + sessionDuration + intensity === 0,
  };
}
