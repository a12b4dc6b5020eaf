/*
 * Logs squat sets through a training fixture and checks which of them count as records. Most tests
 * read the records back through `liftsOf` and `recordsAmong`, while two also ask `recordsSetIn`
 * what a single session brought, so both ways of finding records are held to the same rules. Later
 * edits go straight to the tables, and the records must follow without another call.
 */
import { type LoggedSet, testTraining } from '../testTraining.ts';
import { KILOGRAMS, PERCENT, REPS, TIME, WEIGHT } from './kinds.ts';
import { liftsOf, recordsAmong, recordsSetIn } from './liftRecords.ts';

/** A team whose athletes have squatted on some days. */
function testSquats() {
  const training = testTraining();
  const { db, ana, squat } = training;
  // The day is part of the text because it alone tells which of two equal lifts holds the record.
  const records = () =>
    recordsAmong(liftsOf(db, ana, squat)).map(
      ({ reps, pounds, day }) => `${reps} x ${Math.round(pounds)} on ${day}`,
    );
  return { ...training, records };
}

// Each case gives a name, the logged sets, the kinds of their two values and the expected records
// without their day. With the kinds left out, a set reads as repetitions, then pounds. A
// kettlebell of 24 kg comes out as 52.9 pounds, hence 53.
test.each<[string, LoggedSet[], number[] | undefined, string[]]>([
  [
    'the heaviest of each count',
    [
      [5, 200],
      [5, 210],
      [3, 205],
    ],
    undefined,
    ['3 x 205', '5 x 210'],
  ],
  [
    'no missed and no open set',
    [
      [5, 200],
      [5, 250, 2],
      [5, 260, 0],
    ],
    undefined,
    ['5 x 200'],
  ],
  ['the weight before the reps', [[200, 5]], [WEIGHT, REPS], ['5 x 200']],
  ['what was lifted for a percentage', [[5, 200]], [REPS, PERCENT], ['5 x 200']],
  ['kettlebells, always in kilograms', [[5, 24]], [REPS, KILOGRAMS], ['5 x 53']],
  [
    'no texts, no half repetitions, no empty bar',
    [
      ['MAX', 200],
      [5, ''],
      [2.5, 99],
      [8, 0],
    ],
    undefined,
    [],
  ],
  ['no holds', [[60, 200]], [TIME, WEIGHT], []],
])('records are %s', (_case, sets, kinds, expected) => {
  const { log, records } = testSquats();
  log('2026-03-01', sets, { kinds });
  expect(records()).toEqual(expected.map((record) => `${record} on 2026-03-01`));
});

test('a weight that is typed as it reads in the other unit is no new record', () => {
  // 100 kg is 220.46 pounds, so 220.5 is more as a bare number, yet must not count as heavier.
  const { log, records } = testSquats();
  // 100 kg, later in pounds; and 225 lb, later in kilograms.
  log('2026-03-01', [
    [5, 100 / 0.45359237],
    [3, 225],
  ]);
  log('2026-03-08', [
    [5, 220.5],
    [3, 102.1 / 0.45359237],
  ]);
  expect(records()).toEqual(['3 x 225 on 2026-03-01', '5 x 220 on 2026-03-01']);
});

test('an equal weight is no new record, and a corrected set takes its record with it', () => {
  const { db, log, records, kai } = testSquats();
  const best = log('2026-03-08', [
    [5, 210],
    [1, 250],
  ]);
  const first = log('2026-03-01', [[5, 200]]);
  const last = log('2026-03-15', [[5, 210]]);
  // Another athlete's 215 would beat the 210 if lifts were not kept apart by person.
  log('2026-03-02', [[5, 215]], { athlete: kai });
  expect(records()).toEqual(['1 x 250 on 2026-03-08', '5 x 210 on 2026-03-08']);
  expect([first, best, last].map((session) => recordsSetIn(db, session).map(({ pounds }) => pounds))).toEqual(
    [[200], [250, 210], []],
  );
  // With 195 in its place, the 210 of 15 March is the first to beat 200.
  db.run`UPDATE logged_value SET param_2_data = 195 WHERE param_2_data = 210 AND "set" = 1
           AND saved_workout_set_exercise_id IN (
             SELECT saved_workout_set_exercise_id FROM lift WHERE saved_workout_id = ${best.id}
           )`;
  expect(records()).toEqual(['1 x 250 on 2026-03-08', '5 x 210 on 2026-03-15']);
  expect(recordsSetIn(db, last)).toHaveLength(1);
  db.run`DELETE FROM saved_workout WHERE id = ${last.id}`;
  expect(records()).toEqual(['1 x 250 on 2026-03-08', '5 x 200 on 2026-03-01']);
});

test('of two sessions on one day the one that began first set the record', () => {
  const { db, log, records } = testSquats();
  // The evening session is stored first, so the order of storing would give the wrong answer.
  const [evening, morning] = [18, 7].map((hour) => {
    const session = log('2026-03-08', [[5, 200]]);
    db.update('saved_workout', session.id, { timestamp_started: hour * 3600 });
    return session;
  });
  expect([morning, evening].map((session) => recordsSetIn(db, session).length)).toEqual([1, 0]);
  expect(records()).toHaveLength(1);
});
