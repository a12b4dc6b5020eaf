import type { SetValue } from '@/training/sets';
import { SURVEYS } from '../content/surveys.ts';
import type { Database } from '../database.ts';
import { now } from '../rules/dates.ts';
import { found } from '../rules/errors.ts';
import { CALORIES, KILOGRAMS, METERS, PERCENT, REPS, SCORE, TIME, WEIGHT, YARDS } from '../rules/kinds.ts';
import { addSet } from '../rules/saveExercise.ts';
import { shareNotes } from '../rules/sharedNotes.ts';
import { isWeight, weightIn, weightOut } from '../rules/weights.ts';
import type { WorkoutSetExerciseRow, WorkoutSetRow } from '../tables.ts';
import type { Random } from './random.ts';
import type { World } from './world.ts';

const MADE = 1;
const MISSED = 2;

/** Best lifts against the back squat. */
const SHARES: Record<string, number> = {
  'Back Squat': 1,
  'Front Squat': 0.8,
  Deadlift: 1.2,
  'Romanian Deadlift': 0.75,
  'Bench Press': 0.7,
  'Incline Bench Press': 0.55,
  'Barbell Row': 0.55,
  'Seated Cable Row': 0.5,
  'Lat Pulldown': 0.5,
  'Leg Press': 1.4,
  'Power Clean': 0.65,
  'Farmer’s Carry': 0.6,
};
const OTHER_SHARE = 0.25;

/** What is done where the prescription names no number. */
const USUAL: Record<number, number> = {
  [TIME]: 60,
  [YARDS]: 40,
  [METERS]: 500,
  [CALORIES]: 15,
  [KILOGRAMS]: 16,
};

const SCORES: Record<number, (random: Random) => number> = {
  [SCORE.reps]: (random) => random.between(28, 61),
  [SCORE.rounds]: (random) => random.between(6, 11),
  [SCORE.time]: (random) => Math.round((540 + 70 * random.spread()) * 100) / 100,
  [SCORE.calories]: (random) => random.between(110, 175),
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
type PlannedSet = { workout_set_exercise_id: number; param1Data: SetValue; param2Data: SetValue };
/** Counts down the records that a session may still bring. */
type Allowed = { records?: number };

/** Athletes who log the demo's sessions set by set, a little stronger every month. */
export function createLog({ db, moment }: World) {
  const bests = new Map<string, number>();

  /** A share of the athlete's best, in steps of the plates that lie there. */
  function load({ isMetric = false, squat, formOn }: Lifter, title: string, share: number, day: string) {
    const pounds = squat * (SHARES[title] ?? OTHER_SHARE) * formOn(day) * share;
    return isMetric
      ? weightIn(Math.max(2.5, Math.round(weightOut(pounds, true) / 2.5) * 2.5), true)
      : Math.max(5, Math.round(pounds / 5) * 5);
  }

  /** What the athlete lifts in all sets of so many repetitions, held to the records that are allowed. */
  function lift(
    lifter: Lifter,
    planned: Planned,
    percent: SetValue,
    reps: number,
    day: string,
    allowed: Allowed,
  ) {
    const key = `${lifter.id} ${planned.exercise_id} ${reps}`;
    const best = bests.get(key) ?? 0;
    // Whoever chooses freely leaves one or two repetitions in the tank.
    const share =
      typeof percent === 'number' ? percent / 100 : (0.9 + 0.03 * lifter.random.next()) / (1 + reps / 30);
    let weight = load(lifter, planned.title, share, day);
    if (allowed.records) {
      allowed.records--;
      weight = Math.max(best + (lifter.isMetric ? weightIn(2.5, true) : 5), weight);
    } else if (allowed.records === 0 && best > 0) weight = Math.min(best, weight);
    bests.set(key, Math.max(best, weight));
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
    const lifted = new Map<number, number>();
    for (const [index, { param1Data, param2Data }] of sets.entries()) {
      const plan = [param1Data, param2Data];
      const plannedReps = plan[kinds.indexOf(REPS)];
      const reps = typeof plannedReps === 'number' ? plannedReps : lifter.random.between(7, 13);
      const values = kinds.map((kind, position) => {
        if (kind === 0) return null;
        if (kind === REPS) return reps;
        if (!isWeight(kind) || (kind === WEIGHT && plan[position])) return plan[position] ?? USUAL[kind] ?? 1;
        const percent = kind === PERCENT ? plan[position] : null;
        const weight = lifted.get(reps) ?? lift(lifter, planned, percent, reps, day, allowed);
        lifted.set(reps, weight);
        return weight;
      });
      const made = !place.completed && index === sets.length - 1 ? MISSED : MADE;
      addSet(db, id, index + 1, values, made);
    }
  }

  function logScore(lifter: Lifter, { leaderboardType }: WorkoutSetRow, day: string) {
    if (leaderboardType === SCORE.weight) return load(lifter, 'Farmer’s Carry', 1, day);
    return SCORES[leaderboardType]?.(lifter.random) ?? null;
  }

  /** The athlete's session of a program workout, done as planned. Returns its id. */
  return function logSession(lifter: Lifter, programWorkoutId: number, day: string, log: Log) {
    const { clock = '17:30', minutes = 55, isHalf } = log;
    const start = Math.min(moment(day, clock) + lifter.random.between(0, 900), now() - minutes * 60);
    const { date, workout_id, survey } = plannedSession(db, programWorkoutId);
    const allowed: Allowed = { records: log.records };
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
        test_data_1: isHalf ? null : logScore(lifter, block, day),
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
