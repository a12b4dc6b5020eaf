/*
 * Reads a session with its blocks, exercises and survey from the store and turns them into numbers
 * and texts ready for display. The selectors subscribe to the lookups, so a change there computes
 * the figures again.
 */
import { formatNumberToLocaleText } from '@/common/text';
import { useAppSelector } from '@/core/hooks';
import { countStartedBlocks } from '@/training/completion';
import { getMinutes } from '@/training/sessionLength';
import { useSession } from '@/training/useSession';
import { processSession } from './sessionTotals';

/** The figures of a session, as they are shown. They follow what is being logged. */
export function useSessionSummaryStats(sessionId: number) {
  const session = useSession(sessionId);
  const blockLookup = useAppSelector(({ training }) => training.blockLookup);
  const exerciseLookup = useAppSelector(({ training }) => training.exerciseLookup);
  const survey = useAppSelector(({ training }) => training.surveyLookup[sessionId]);
  const isMetric = useAppSelector(({ user }) => user.use_metric === true);

  const stats = processSession(session, blockLookup, exerciseLookup, isMetric);
  // The session may be missing: the counts then fall to 0 and the texts to '-'. `??` keeps a real
  // 0, so 0 minutes is written "0". The readiness counts only if the session has a
  // preWorkoutSurvey.
  const { rpe, preWorkoutSurvey } = session ?? {};
  return {
    stats,
    startedBlockCount: session ? countStartedBlocks(session, blockLookup, exerciseLookup) : 0,
    totalBlockCount: session?.blocks.length ?? 0,
    minutesString: String((session && getMinutes(session)) ?? '-'),
    volumeString: formatNumberToLocaleText(stats.weight),
    isMetric,
    intensity: rpe ?? '-',
    readinessScore: preWorkoutSurvey ? (survey?.averageReadinessScore ?? 0) : 0,
  };
}
