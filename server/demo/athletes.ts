import { daysBetween } from '../rules/dates.ts';
import { SCORE } from '../rules/kinds.ts';
import type { Lifter } from './logging.ts';
import { createRandom } from './random.ts';
import { readiness, reflection } from './reflections.ts';
import type { Training } from './training.ts';
import type { World } from './world.ts';

/** The training of everybody but sam. */
export function addAthletesTraining(world: World, { sessions, plan, varsity, log }: Training) {
  const { people, calendars, today, day } = world;
  const gaining = (days: number) => (date: string) => 0.97 + (0.2 * daysBetween(today, date)) / days;
  const lifter = (name: string, id: number, squat: number, isMetric = false): Lifter => ({
    id,
    squat,
    isMetric,
    formOn: gaining(370),
    random: createRandom(name),
  });
  const since = (first: number, last = -2) =>
    varsity.filter(({ offset }) => offset >= first && offset <= last);

  const kim = lifter('kim', people.kim, 205, true);
  for (const { id, offset } of since(-365)) {
    if (!kim.random.chance(0.93)) continue;
    // More tired from week to week, up to the day before today.
    const lift = Math.min(0, -(60 + offset) / 40);
    log(kim, id, day(offset), { ...reflection(kim.random), readiness: readiness(kim.random, offset, lift) });
  }
  log(kim, plan(calendars.ofKim, -1, sessions.oneToOne), day(-1), {
    readiness: [5, 5, 5, 4, 5],
    rpe: 7,
    notes: 'Everything moved fast.',
    isShared: true,
  });
  plan(calendars.ofKim, 3, sessions.oneToOne);

  const alex = lifter('alex', people.alex, 0);
  for (let offset = -400; offset < -2; offset += 6) {
    const id = plan(
      calendars.own(alex.id),
      offset,
      sessions.own.engine(60 + 10 * Math.floor((offset + 400) / 60)),
    );
    log(alex, id, day(offset), reflection(alex.random, true));
  }

  const pat = lifter('pat', people.pat, 180);
  for (const { id, offset } of since(-30).slice(0, 2)) {
    log(pat, id, day(offset), { ...reflection(pat.random), readiness: [3, 4, 3, 3, 2] });
  }

  const coach = lifter('coach', people.coach, 215);
  for (const { id, offset } of since(-120).filter((_, index) => index % 3 === 0)) {
    log(coach, id, day(offset), { ...reflection(coach.random), clock: '06:15' });
  }
  log(coach, plan(calendars.own(coach.id), -3, sessions.own.run(4)), day(-3), { minutes: 36, rpe: 5 });

  const [todays] = since(0, 0);
  for (const [index, id] of people.teammates.entries()) {
    const teammate = lifter(`teammate ${index}`, id, 170 + 11 * index);
    const { random } = teammate;
    const isNew = index === people.teammates.length - 1;
    for (const session of since(isNew ? -6 : -42)) {
      if (!isNew && !random.chance(0.65)) continue;
      // Some train a day late.
      const isMoved = session.offset < -2 && random.chance(0.1);
      log(teammate, session.id, day(session.offset + Number(isMoved)), {
        ...reflection(random),
        readiness: readiness(random, session.offset),
        isShared: random.chance(0.3),
      });
    }
    // More than half were in the gym this morning already.
    if (index < 7) log(teammate, todays.id, today, { clock: '06:00', rpe: 8 });
  }
  spreadResults(world, todays.id);
}

/** Today's boards: one with all results and a tie, one with three, one without any. */
function spreadResults({ db, people }: World, programWorkoutId: number) {
  const results = db.all<{ id: number; leaderboardType: number; test_data_1: number }>`
    SELECT result.id, leaderboardType, test_data_1
    FROM program_workout JOIN workout_set USING (workout_id)
    JOIN saved_workout_set AS result ON workout_set_id = workout_set.id
    WHERE program_workout.id = ${programWorkoutId} AND test_data_1 > 0 ORDER BY result.id`;
  const ofKind = (kind: number) => results.filter(({ leaderboardType }) => leaderboardType === kind);
  for (const { id } of [...ofKind(SCORE.reps), ...ofKind(SCORE.weight).slice(3)]) {
    db.update('saved_workout_set', id, { test_data_1: null, completed: false });
  }
  const [best, second] = ofKind(SCORE.time);
  db.update('saved_workout_set', second.id, { test_data_1: best.test_data_1 });
  for (const user of [people.coach, people.kim]) {
    db.run`INSERT INTO result_like VALUES (${best.id}, ${user})`;
  }
}
