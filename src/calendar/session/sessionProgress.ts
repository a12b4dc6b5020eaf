import { countStartedBlocks } from '@/training/completion';
import { getLength } from '@/training/sessionLength';
import type { TrainingState } from '@/training/training';
import type { TrainingSession } from '@/training/trainingTransform';

type Records = Pick<TrainingState, 'blockLookup' | 'exerciseLookup' | 'surveyLookup'>;

/** Whether a session shows its start button, which goes once anything of it is recorded, and what that says. */
export function getSessionProgress(
  session: TrainingSession,
  { blockLookup, exerciseLookup, surveyLookup }: Records,
) {
  const { id, startedAt, rpe, athleteId, preWorkoutSurvey } = session;
  const isRecorded =
    Boolean(rpe) ||
    (Boolean(preWorkoutSurvey) && (surveyLookup[id]?.averageReadinessScore ?? 0) > 0) ||
    (getLength(session) ?? 0) >= LEAST_SECONDS ||
    countStartedBlocks(session, blockLookup, exerciseLookup) > 0;
  return {
    buttonText: athleteId ? 'Log for Athlete' : startedAt ? 'Resume Session' : 'Start Session',
    shouldShowButton: !isRecorded && (session.blocks.length === 0 || !session.completed),
  };
}

/** A shorter session was only looked into. */
const LEAST_SECONDS = 30;
