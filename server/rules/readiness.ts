import type { Direction, ReadinessKey, TrendEntry, TrendSummary } from '@/analytics/api';
import { SUBSCORES, type Subscore, scoreOf, subscoreOf } from '../content/surveys.ts';
import type { Database } from '../database.ts';
import { daysBetween } from './dates.ts';

export const READINESS_KEYS: ReadinessKey[] = ['readiness', ...SUBSCORES];

type ScoredSession = {
  id: number;
  day: string;
  notes: string | null;
  rpe: number | null;
  /** 1 to 5, the higher the better; null where a question was not answered. */
  scores: Record<ReadinessKey, number | null>;
};

/** The athlete's sessions up to a day in which anything was logged or answered, the oldest first. */
export function scoredSessions(db: Database, athleteId: number, lastDay: string): ScoredSession[] {
  const sessions = db.all<Omit<ScoredSession, 'scores'>>`
    SELECT id, day, notes, rpe FROM session
    WHERE user_id = ${athleteId} AND day <= ${lastDay}
      AND (is_logged OR EXISTS (SELECT 1 FROM survey_answer WHERE saved_workout_id = session.id))
    ORDER BY sort_key`;
  const answers = db.all<{ saved_workout_id: number; question: number; answer: number }>`
    SELECT saved_workout_id, question, survey_question_answer_id AS answer
    FROM saved_workout JOIN survey_answer ON saved_workout_id = saved_workout.id
    WHERE user_id = ${athleteId}`;

  const scoresOf = new Map<number, Partial<Record<Subscore, number>>>();
  for (const { saved_workout_id, question, answer } of answers) {
    const scores = scoresOf.get(saved_workout_id) ?? {};
    scores[subscoreOf(question)] = scoreOf(answer);
    scoresOf.set(saved_workout_id, scores);
  }

  return sessions.map((session) => {
    const {
      sleep = null,
      mood = null,
      energy = null,
      stress = null,
      soreness = null,
    } = scoresOf.get(session.id) ?? {};
    const all = [sleep, mood, energy, stress, soreness];
    const readiness = all.includes(null)
      ? null
      : all.reduce<number>((sum, score) => sum + Number(score), 0) / 5;
    return { ...session, scores: { readiness, sleep, mood, energy, stress, soreness } };
  });
}

const LONGEST_GAP = 21;

const round = (score: number) => Math.round(score * 100) / 100;

/** Follows one score from session to session. After three weeks without one a new trend begins. */
export function trendOf(sessions: ScoredSession[], key: ReadinessKey): TrendEntry[] {
  let last: { day: string; average: number } | undefined;
  return sessions.map(({ day, scores }) => {
    const value = scores[key];
    if (value === null) return { value, recentAverage: null, isTrendStart: false };
    const isTrendStart = !last || daysBetween(last.day, day) > LONGEST_GAP;
    const average = last && !isTrendStart ? 0.6 * last.average + 0.4 * value : value;
    last = { day, average };
    return { value, recentAverage: round(average), isTrendStart };
  });
}

function meanAndDeviation(values: number[]) {
  if (values.length === 0) return { mean: 0, deviation: 0 };
  const mean = values.reduce((sum, value) => sum + value, 0) / values.length;
  const variance = values.reduce((sum, value) => sum + (value - mean) ** 2, 0) / values.length;
  return { mean, deviation: Math.sqrt(variance) };
}

/** From -3, much below the athlete's norm, to 3. */
function directionOf(points: TrendEntry[]): Direction {
  const { mean, deviation } = meanAndDeviation(points.map(({ value }) => Number(value)));
  const recent = points.at(-1)?.recentAverage;
  // Equal scores deviate by rounding errors alone.
  if (recent == null || deviation < 1e-9) return 0;
  const z = (recent - mean) / deviation;
  const size = Math.abs(z) < 0.5 ? 0 : Math.abs(z) < 1 ? 1 : Math.abs(z) < 1.5 ? 2 : 3;
  return (z < 0 ? -size : size) as Direction;
}

/** Where a score stands against the athlete's norm, now and before the newest session. */
export function summaryOf(points: TrendEntry[]): TrendSummary {
  const scored = points.filter(({ value }) => value !== null);
  const { mean, deviation } = meanAndDeviation(scored.map(({ value }) => Number(value)));
  return {
    recentAverage: scored.at(-1)?.recentAverage ?? 0,
    longTermAverage: round(mean),
    longTermAverageStandardDeviation: round(deviation),
    direction: directionOf(scored),
    previousSessionDirection: directionOf(scored.slice(0, -1)),
  };
}

const RECENT_SCORES = 10;

/**
 * After each session, how far the last ten scores lie from the norm of all up to then, in deviations. Undefined
 * where there is no score.
 */
export function balanceOf(sessions: ScoredSession[], key: ReadinessKey) {
  const scores: number[] = [];
  let sum = 0;
  let squares = 0;
  return sessions.map((session) => {
    const score = session.scores[key];
    if (score === null) return undefined;
    scores.push(score);
    sum += score;
    squares += score ** 2;
    const mean = sum / scores.length;
    const deviation = Math.sqrt(Math.max(0, squares / scores.length - mean ** 2));
    const recent = scores.slice(-RECENT_SCORES);
    const recentMean = recent.reduce((total, value) => total + value, 0) / recent.length;
    return deviation < 1e-6 ? 0 : round((recentMean - mean) / deviation);
  });
}
