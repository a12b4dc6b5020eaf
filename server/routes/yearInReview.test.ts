import type { AthleteGraphs, SessionLiftPersonalRecord } from '@/analytics/api';
import type { ExerciseHistoryRecord } from '@/history/api';
import type { YearInReview } from '@/sharing/api';
import { addDemoWorld, type World } from '../demo/world.ts';
import { clock } from '../rules/dates.ts';
import { REPS, TIME, WEIGHT } from '../rules/kinds.ts';
import { testServer } from '../testing.ts';
import { type LoggedSet, testTraining } from '../testTraining.ts';

afterEach(() => {
  clock.read = () => Date.now();
});

const NOTHING = {
  volume: null,
  personalRecords: null,
  bigLifts: null,
  sessions: null,
  gains: null,
  orgs: null,
  topExercises: null,
};

type Logged = [day: string, sets: LoggedSet[], more?: { kinds?: number[]; exercise?: 'bench' }];

test.each<[string, 'ana' | 'kai', Logged[], Partial<YearInReview['cards']>]>([
  [
    'sessions before and after it only',
    'ana',
    [
      ['2024-12-31', [[5, 200]]],
      ['2026-01-01', [[5, 200]]],
    ],
    NOTHING,
  ],
  [
    'one session, with a missed attempt',
    'ana',
    [
      [
        '2025-12-31',
        [
          [5, 100],
          [1, 300, 2],
          [5, 110],
        ],
      ],
    ],
    {
      // What was missed counts for the volume, as in the training stats, and for nothing else.
      volume: { weight: 1350, number: 9 },
      personalRecords: { count: 1, numExercises: 1, percentAboveAverage: null },
      bigLifts: {
        most_volume: { exerciseTitle: 'Back Squat', volume: 1350 },
        most_reps: { exerciseTitle: 'Back Squat', reps: 11 },
        heavy_lift: { exerciseTitle: 'Back Squat', weight: 110 },
      },
      gains: null,
      orgs: { items: [{ name: 'Varsity', logo: '' }] },
      topExercises: { items: [{ title: 'Back Squat' }] },
    },
  ],
  [
    'kilograms, a record that the year before holds, a rise and a fall',
    'kai',
    [
      ['2024-06-01', [[5, 220.462262]]],
      ['2025-01-01', [[5, 176.36981]]],
      ['2025-02-01', [[5, 198.416036]]],
      ['2025-03-01', [[1, 110.231131]], { exercise: 'bench' }],
      ['2025-04-01', [[1, 88.184905]], { exercise: 'bench' }],
    ],
    {
      // 5 × 80, 5 × 90, 50 and 40 kg are 940 kg, or 2072 lb.
      volume: { weight: 940, number: 14 },
      personalRecords: { count: 1, numExercises: 1, percentAboveAverage: null },
      gains: { items: [{ exerciseTitle: 'Back Squat', percentIncrease: 12.5 }] },
      topExercises: { items: [{ title: 'Back Squat' }, { title: 'Bench Press' }] },
    },
  ],
  [
    'light weights, whose sums and estimates are not rounded',
    'kai',
    [
      ['2025-01-01', [[10, 5 / 0.45359237]]],
      ['2025-02-01', [[10, 6 / 0.45359237]]],
      ['2025-03-01', [[1, 61.25 / 0.45359237]], { exercise: 'bench' }],
    ],
    {
      volume: { weight: 171.25, number: 3 },
      bigLifts: expect.objectContaining({ heavy_lift: { exerciseTitle: 'Bench Press', weight: 61.25 } }),
      gains: { items: [{ exerciseTitle: 'Back Squat', percentIncrease: 20 }] },
    },
  ],
  [
    'timed work only',
    'ana',
    [['2025-07-01', [[600]], { kinds: [TIME, 0] }]],
    { ...NOTHING, sessions: expect.anything(), orgs: expect.anything(), topExercises: expect.anything() },
  ],
  [
    'a little weight',
    'ana',
    [['2025-07-01', [[1, 2]], { kinds: [REPS, WEIGHT] }]],
    { volume: { weight: 2, number: 1 } },
  ],
])('a year with %s', async (_case, athlete, logged, cards) => {
  const training = testTraining();
  clock.read = () => Date.parse('2026-06-01T12:00:00Z');
  for (const [day, sets, { kinds, exercise = 'squat' } = {}] of logged) {
    training.log(day, sets, { kinds, athlete: training[athlete], exercise: training[exercise] });
  }
  const { body } = await training.as(training[athlete]).get('v5/yearInReview');
  expect(body).toMatchObject({ year: 2025, cards });
});

test('the year is the last one that is over where the athlete is', async () => {
  const { as, ana, db, log } = testTraining();
  log('2025-12-31', [[5, 100]]);
  clock.read = () => Date.parse('2026-01-01T03:00:00Z');
  const read = async (): Promise<YearInReview> => (await as(ana).get('v5/yearInReview')).body;
  expect(await read()).toMatchObject({ year: 2025, cards: { sessions: { totalSessions: 1 } } });
  db.update('user', ana, { time_zone: 'America/New_York' });
  expect(await read()).toMatchObject({ year: 2024, cards: NOTHING });
});

test('the year agrees with the training stats, the summaries of its sessions and the history of its exercises', async () => {
  // Kim has trained for one year: it has to lie in the last one.
  clock.read = () => Date.parse('2026-01-20T12:00:00Z');
  const worlds: World[] = [];
  const { as, db } = testServer((db) => {
    worlds.push(addDemoWorld(db, ''));
  });
  const [{ people }] = worlds;
  for (const person of [people.sam, people.kim]) {
    const { get } = as(person);
    const { year, cards }: YearInReview = (await get('v5/yearInReview')).body;
    const [start, end] = [`${year}-01-01`, `${year}-12-31`];
    const stats: AthleteGraphs = (
      await get(`v5/athleteProfile/dateRange?start_date=${start}&end_date=${end}`)
    ).body;
    expect(cards.volume?.weight).toBeCloseTo(stats.volume.calculations.sum);
    expect(cards.sessions?.totalSessions).toBe(stats.volume.rows.length);

    const sessions = db.all<{ id: number }>`
      SELECT id FROM session WHERE user_id = ${person} AND day BETWEEN ${start} AND ${end}`;
    const records: SessionLiftPersonalRecord[] = [];
    for (const { id } of sessions) {
      records.push(...(await get(`v5/savedWorkouts/${id}/liftPersonalRecords`)).body);
    }
    expect(records.length).toBeGreaterThan(20);
    expect(cards.personalRecords).toMatchObject({
      count: records.length,
      numExercises: new Set(records.map(({ exercise }) => exercise.title)).size,
    });

    const rises: number[] = [];
    const exercises = db.all<{
      id: number;
    }>`SELECT DISTINCT exercise_id AS id FROM lift WHERE user_id = ${person}`;
    for (const { id } of exercises) {
      const { history }: ExerciseHistoryRecord = (await get(`v5/exercises/${id}/history?userId=${person}`))
        .body;
      const estimates = history
        .filter(({ dateCompleted }) => dateCompleted >= start && dateCompleted <= end)
        .flatMap(({ bestEstimated1RM }) => bestEstimated1RM ?? [])
        .reverse();
      if (estimates.length > 0) rises.push(100 * (Math.max(...estimates) / estimates[0] - 1));
    }
    const best = rises.sort((a, b) => b - a).slice(0, 3);
    expect(cards.gains?.items.map(({ percentIncrease }) => percentIncrease)).toEqual(
      best.map((rise) => expect.closeTo(rise, 0)),
    );
  }
});
