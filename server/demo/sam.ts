import { addDays, daysBetween, weekStart } from '../rules/dates.ts';
import { found } from '../rules/errors.ts';
import { REPS, WEIGHT } from '../rules/kinds.ts';
import { addSet } from '../rules/saveExercise.ts';
import type { Lifter } from './logging.ts';
import { createRandom } from './random.ts';
import { readiness, reflection } from './reflections.ts';
import type { Training } from './training.ts';
import type { World } from './world.ts';

const BEST_DAY = -151;

/** Three and a half years, with what every screen has to show somewhere in them. */
export function addTrainingOfSam(world: World, { sessions, plan, placed, varsity, log }: Training) {
  const { db, people, calendars, library, today, day, moment } = world;
  const random = createRandom('sam');
  const first = varsity[0].offset;
  const offsetOf = (date: string) => daysBetween(today, date);
  const formOn = (date: string) => 0.98 + (0.24 * offsetOf(date)) / -first;
  const sam: Lifter = { id: people.sam, squat: 320, formOn, random };
  const own = calendars.own(sam.id);

  // Six weeks in a row up to yesterday, after four weeks of pause.
  const rowStart = offsetOf(addDays(weekStart(day(-1), false), -35));
  // One month of last year has no session, for the year in review.
  const lastYear = Number(today.slice(0, 4)) - 1;
  const monthWithout = [`${lastYear}-08`, `${lastYear}-03`].find((month) => !day(BEST_DAY).startsWith(month));
  const isInMonthWithout = (offset: number) => day(offset).slice(0, 7) === monthWithout;
  const isAway = (offset: number) =>
    (offset >= rowStart - 28 && offset < rowStart) ||
    isInMonthWithout(offset) ||
    // Two weeks off three times a year.
    Math.floor((offset - first) / 14) % 8 === 6;
  const startOfWeek = offsetOf(weekStart(today, false));
  const unfinished = varsity.findLast(({ offset }) => offset < startOfWeek && offset % 7 !== 0);

  for (const session of varsity) {
    const { id, offset } = session;
    const isInRow = offset >= rowStart;
    if (offset > -2 || (!isInRow && isAway(offset))) continue;
    const isWeekly = offset % 7 === 0;
    if (session === unfinished) {
      log(sam, id, day(offset), { isHalf: true, records: 0, readiness: readiness(random, offset) });
    } else if ((isInRow && isWeekly) || random.chance(0.85)) {
      log(sam, id, day(offset), {
        ...reflection(random),
        readiness: readiness(random, offset, isInRow ? (rowStart - offset) / 30 : 0),
        // In the last weeks records are rare: one a week.
        records: isInRow ? Number(isWeekly) : undefined,
      });
    }
  }
  for (let offset = first + 3; offset < -1; offset += 14) {
    if (isAway(offset)) continue;
    const miles = 2 + random.between(0, 8) / 2;
    log(sam, plan(own, offset, sessions.own.run(miles)), day(offset), {
      ...reflection(random, true),
      clock: '07:10',
      minutes: Math.round(miles * 9),
    });
  }

  for (const calendar of [own, calendars.varsity]) {
    for (const { id, offset } of placed(calendar)) {
      if (offset > -3 || isInMonthWithout(offset) || random.chance(0.2)) continue;
      log(sam, id, day(offset), { ...reflection(random, calendar === own), clock: '07:10' });
    }
  }

  log(sam, plan(calendars.ofSam, BEST_DAY, sessions.testing), day(BEST_DAY), {
    rpe: 10,
    notes: 'Nine new bests. Best day of the year!',
    isShared: true,
    records: 9,
  });
  // Another exercise than prescribed, and a superset on top.
  const changed = log(sam, plan(calendars.ofSam, -11, sessions.oneToOne), day(-11), { rpe: 6, records: 0 });
  const { id: swapped } = found(
    db.get<{ id: number }>`
      SELECT exercise.id FROM saved_workout_set AS block
      JOIN saved_workout_set_exercise AS exercise ON saved_workout_set_id = block.id
      WHERE saved_workout_id = ${changed} AND exercise_id = ${library.exercise('Back Squat')}`,
  );
  db.update('saved_workout_set_exercise', swapped, { exercise_id: library.exercise('Front Squat') });
  db.run`UPDATE logged_value SET param_2_data = 205 WHERE saved_workout_set_exercise_id = ${swapped}`;
  addExercises(world, changed, ['Biceps Curl', 'Triceps Pushdown'], [12, 50]);

  log(sam, plan(calendars.ofSam, -1, sessions.oneToOne), day(-1), {
    readiness: [3, 2, 2, 2, 2],
    rpe: 8,
    notes: 'Squats flew up.',
    isShared: true,
    records: 3,
  });

  // Today's team session is open, with an exercise that sam added.
  const todays = varsity.find(({ offset }) => offset === 0);
  if (todays) {
    const id = db.insert('saved_workout', { user_id: sam.id, program_workout_id: todays.id });
    addExercises(world, id, ['Face Pull']);
    const stream_id = db.insert('stream', { program_workout_id: todays.id });
    const parent_id = db.insert('comment', {
      stream_id,
      user_id: people.coach,
      content: 'Film your top set, please.',
      timestamp: moment(day(-1), '19:30'),
    });
    for (const [index, [user_id, content]] of [
      [people.kim, 'Will do.'] as const,
      [people.sam, 'Front or side?'] as const,
    ].entries()) {
      const timestamp = moment(day(-1), `19:4${index}`);
      db.insert('comment', { stream_id, parent_id, user_id, content, timestamp });
    }
  }
  plan(own, 0, sessions.own.circuit);
  plan(calendars.morning, -1, sessions.earlyBird);
  db.insert('saved_workout', {
    user_id: sam.id,
    program_workout_id: plan(calendars.morning, 0, sessions.complex),
    date_rescheduled: day(1),
    date_before: today,
  });

  // Next week has four sessions on one day and keeps another one empty.
  const nextWeek = startOfWeek + 7;
  const free = [0, 1, 2, 3, 4, 5, 6].findLast((place) => [1, 3, 6].includes((nextWeek + place) % 7)) ?? 0;
  for (const session of [sessions.own.empty, sessions.own.dozen, sessions.own.wholeGym, sessions.own.mixed]) {
    plan(own, nextWeek + free, session);
  }
}

/** A block that the athlete added to a session; with repetitions and a weight it is done. */
function addExercises(
  { db, library }: World,
  saved_workout_id: number,
  titles: string[],
  done?: [number, number],
) {
  const saved_workout_set_id = db.insert('saved_workout_set', {
    saved_workout_id,
    order: 100,
    completed: done !== undefined,
  });
  for (const [index, title] of titles.entries()) {
    const id = db.insert('saved_workout_set_exercise', {
      saved_workout_set_id,
      order: index + 1,
      exercise_id: library.exercise(title),
      param_1_type: REPS,
      param_2_type: WEIGHT,
      completed: done !== undefined,
    });
    if (done) addSet(db, id, 1, done, 1);
  }
}
