import type { SetValue } from '@/training/sets';
import { SURVEYS } from '../content/surveys.ts';
import type { Database } from '../database.ts';
import { found } from '../rules/errors.ts';
import { shareNotes } from '../rules/sharedNotes.ts';
import { isWeight, weightIn } from '../rules/weights.ts';
import type { WorkoutSetExerciseRow, WorkoutSetRow } from '../tables.ts';
import type { Random } from './random.ts';
import type { World } from './world.ts';

const REPS = 3;
const MADE = 1;
const MISSED = 2;

/** Best lifts against the back squat. */
const SHARES: Record<string, number> = {
  'Back Squat': 1,
  'Front Squat': 0.8,
  'Pause Squat': 0.85,
  Deadlift: 1.2,
  'Romanian Deadlift': 0.75,
  'Bench Press': 0.7,
  'Barbell Row': 0.55,
  'Leg Press': 1.4,
  'Overhead Press': 0.45,
  'Farmer’s Carry': 0.6,
};
const OTHER_SHARE = 0.25;

/** What is done where the prescription names no number. */
const USUAL: Record<number, number> = { 4: 60, 5: 40, 6: 500, 8: 15, 10: 3, 15: 220, 18: 45, 19: 16 };

const SCORES: Record<number, (random: Random) => number> = {
  2: (random) => random.between(28, 61),
  3: (random) => random.between(6, 11),
  4: (random) => Math.round((290 + 45 * random.spread()) * 100) / 100,
  8: (random) => random.between(110, 175),
};

export type Lifter = {
  id: number;
  isMetric?: boolean;
  /** The back squat in pounds that training leads to. */
  squat: number;
  /** Share of it that the athlete is good for on a day. */
  formOn: (day: string) => number;
  random: Random;
};

export type Log = {
  clock?: string;
  minutes?: number;
  /** 1 to 5 for each question of the survey, null for one that was skipped. */
  readiness?: (number | null)[];
  rpe?: number;
  notes?: string;
  isShared?: boolean;
  /** Started, with a missed set, and never finished. */
  isHalf?: boolean;
  /** How many lift records it may bring; any number, if not given. */
  records?: number;
};

type Planned = WorkoutSetExerciseRow & { title: string };
/** Counts down the records of a session; one is set by the first try at a number of repetitions. */
type Allowed = { records?: number; tried: Set<string> };
type PlannedSet = { workout_set_exercise_id: number; param1Data: SetValue; param2Data: SetValue };

/** Athletes who log the demo's sessions set by set, a little stronger every month. */
export function createLog({ db, moment }: World) {
  const records = new Map<string, number>();

  /** A load that the athlete would choose, in steps of the plates that lie there. */
  function load(
    { isMetric = false, squat, formOn, random }: Lifter,
    title: string,
    reps: number,
    day: string,
  ) {
    const best = squat * (SHARES[title] ?? OTHER_SHARE) * formOn(day);
    const pounds = (best / (1 + reps / 30)) * (0.93 + 0.04 * random.spread());
    return isMetric
      ? weightIn(Math.max(2.5, Math.round((pounds * 0.4536) / 2.5) * 2.5), true)
      : Math.max(5, Math.round(pounds / 5) * 5);
  }

  /** The load of a set, held to the records that the session may still bring. */
  function lift(
    lifter: Lifter,
    { exercise_id, title }: Planned,
    reps: number,
    day: string,
    allowed: Allowed,
  ) {
    const key = `${lifter.id} ${exercise_id} ${reps}`;
    const best = records.get(key) ?? 0;
    let weight = load(lifter, title, reps, day);
    if (allowed.records !== undefined) {
      const isRecord = allowed.records > 0 && !allowed.tried.has(key);
      if (isRecord) allowed.records--;
      const step = lifter.isMetric ? weightIn(2.5, true) : 5;
      weight = isRecord ? Math.max(best + step, weight) : Math.min(best || weight, weight);
    }
    allowed.tried.add(key);
    records.set(key, Math.max(best, weight));
    return weight;
  }

  function logExercise(
    lifter: Lifter,
    planned: Planned,
    sets: PlannedSet[],
    day: string,
    allowed: Allowed,
    place: { saved_workout_set_id: number; completed: boolean },
  ) {
    const kinds = [planned.param1Type, planned.param2Type];
    const id = db.insert('saved_workout_set_exercise', {
      ...place,
      workout_set_exercise_id: planned.id,
      exercise_id: planned.exercise_id,
      param_1_type: kinds[0],
      param_2_type: kinds[1],
    });
    for (const [index, { param1Data, param2Data }] of sets.entries()) {
      const plan = [param1Data, param2Data];
      const plannedReps = plan[kinds.indexOf(REPS)];
      const reps = typeof plannedReps === 'number' ? plannedReps : lifter.random.between(7, 13);
      const [first, second] = kinds.map((kind, position) => {
        if (kind === 0) return null;
        if (kind === REPS) return reps;
        if (isWeight(kind)) return lift(lifter, planned, reps, day, allowed);
        return plan[position] ?? USUAL[kind] ?? 1;
      });
      const made = !place.completed && index === sets.length - 1 ? MISSED : MADE;
      db.run`INSERT INTO logged_value VALUES (${id}, ${index + 1}, ${first}, ${second}, ${made})`;
    }
  }

  function logScore({ random }: Lifter, { leaderboardType }: WorkoutSetRow, weight: number) {
    if (leaderboardType === 1) return weight;
    return SCORES[leaderboardType]?.(random) ?? null;
  }

  /** The athlete's session of a program workout, done as planned. Returns its id. */
  return function logSession(lifter: Lifter, programWorkoutId: number, day: string, log: Log) {
    const { clock = '17:30', minutes = 55, isHalf } = log;
    const start = moment(day, clock) + lifter.random.between(0, 900);
    const { date, workout_id, survey } = plannedSession(db, programWorkoutId);
    const allowed: Allowed = { records: log.records, tried: new Set() };
    const id = db.insert('saved_workout', {
      user_id: lifter.id,
      program_workout_id: programWorkoutId,
      completed: !isHalf,
      rpe: log.rpe,
      notes: log.notes,
      notes_on_feed: log.isShared,
      timestamp_started: start,
      timestamp_completed: isHalf ? null : start + minutes * 60,
      date_rescheduled: day === date ? null : day,
      date_before: day === date ? null : date,
    });
    if (log.isShared) shareNotes(db, id, start + minutes * 60);

    const blocks = db.all<WorkoutSetRow>`SELECT * FROM workout_set WHERE workout_id = ${workout_id} ORDER BY "order"`;
    const exercises = db.all<Planned>`
      SELECT planned.*, exercise.title FROM workout_set
      JOIN workout_set_exercise AS planned ON workout_set_id = workout_set.id
      JOIN exercise ON exercise.id = exercise_id
      WHERE workout_id = ${workout_id} ORDER BY planned."order"`;
    const sets = db.all<PlannedSet>`
      SELECT prescribed_value.* FROM workout_set
      JOIN workout_set_exercise AS planned ON workout_set_id = workout_set.id
      JOIN prescribed_value ON workout_set_exercise_id = planned.id
      WHERE workout_id = ${workout_id} ORDER BY "set"`;
    for (const block of isHalf ? blocks.slice(0, 1) : blocks) {
      const blockId = db.insert('saved_workout_set', {
        saved_workout_id: id,
        workout_set_id: block.id,
        completed: !isHalf,
        test_data_1: isHalf ? null : logScore(lifter, block, load(lifter, 'Farmer’s Carry', 1, day)),
        rx: lifter.random.chance(0.8),
      });
      for (const planned of exercises.filter((exercise) => exercise.workout_set_id === block.id)) {
        const own = sets.filter((set) => set.workout_set_exercise_id === planned.id);
        logExercise(lifter, planned, isHalf ? own.slice(0, -1) : own, day, allowed, {
          saved_workout_set_id: blockId,
          completed: !isHalf,
        });
      }
    }

    const questions = SURVEYS.find((known) => known.id === survey)?.survey_questions ?? [];
    for (const [index, question] of questions.entries()) {
      const value = log.readiness?.[index];
      if (!value) continue;
      const answer = question.survey_question_answers[value - 1].id;
      db.run`INSERT INTO survey_answer VALUES (${id}, ${question.id}, ${answer}, ${start})`;
    }
    return id;
  };
}

const plannedSession = (db: Database, id: number) =>
  found(
    db.get<{ date: string; workout_id: number; survey: number | null }>`
      SELECT date, workout_id, survey FROM program_workout
      LEFT JOIN placement ON placement.id = placement_id
      JOIN team ON team.id = coalesce(program_workout.team_id, placement.team_id)
      WHERE program_workout.id = ${id}`,
  );
