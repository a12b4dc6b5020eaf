/*
 * Seeds completed sessions with survey answers, then reads the two trend routes over HTTP and
 * compares the replies with averages worked out by hand. Each test starts from its own training,
 * filled by one helper that places sessions by their distance from a fixed first day. Requests are
 * made as the athlete or a coach, and a coach without access gets 404.
 */
import type { LongTermTrends } from '@/analytics/api';
import { addSession } from '../demo/planning.ts';
import { addDays } from '../rules/dates.ts';
import { testTraining } from '../testTraining.ts';

const FIRST = '2024-12-01';

/** Sessions so many days after the first, with the answers to the five questions; null is no answer. */
function answeredSessions(sessions: [offset: number, answers: (number | null)[]][]) {
  const training = testTraining();
  const { db, ana, team, squats } = training;
  for (const [offset, answers] of sessions) {
    const program_workout_id = addSession(db, team, addDays(FIRST, offset), squats);
    const id = db.insert('saved_workout', { user_id: ana, program_workout_id, completed: true });
    for (const [index, value] of answers.entries()) {
      // Answer ids are built from the question and the score: a 4 for the first question gives 11
      // * 10 + 4 = 114. A null writes no row, so that question stays unanswered.
      const question = 11 + index;
      if (value) db.run`INSERT INTO survey_answer VALUES (${id}, ${question}, ${question * 10 + value}, 0)`;
    }
  }
  return training;
}

test('readiness follows the scores from session to session, and begins anew after three weeks', async () => {
  const { as, ana, coach, otherCoach } = answeredSessions([
    [0, [4, 4, 4, 4, 4]],
    [2, [2, 2, 2, 2, 2]],
    [5, [5, 5, 5, 5, null]],
    [30, [3, 3, 3, 3, 4]],
    [40, [5, 5, 5, 5, 5]],
  ]);
  const path = `v5/monitoring/trends/shortTerm?startDate=${addDays(FIRST, 1)}&endDate=${addDays(FIRST, 35)}&userId=${ana}`;
  const { body } = await as(coach).get(path);
  // The session of 1 December is not listed but still counts: 0.6 * 4 + 0.4 * 2 = 3.2. One missing
  // answer leaves readiness null on 6 December.
  expect(
    body.records.map(({ date, readiness }: { date: string; readiness: object }) => ({ date, ...readiness })),
  ).toEqual([
    { date: '2024-12-03', value: 2, recentAverage: 3.2, isTrendStart: false },
    { date: '2024-12-06', value: null, recentAverage: null, isTrendStart: false },
    { date: '2024-12-31', value: 3.2, recentAverage: 3.2, isTrendStart: true },
  ]);
  // Sleep was answered in that same session, so its average moves on: 0.6 * 3.2 + 0.4 * 5 = 3.92.
  expect(body.records[1].sleep).toEqual({ value: 5, recentAverage: 3.92, isTrendStart: false });
  // 4, 2 and 3.2 up to the last day; the session after it does not count.
  expect(body.summary.readiness).toEqual({
    recentAverage: 3.2,
    longTermAverage: 3.07,
    longTermAverageStandardDeviation: 0.82,
    direction: 0,
    previousSessionDirection: 0,
  });
  expect((await as(otherCoach).get(path)).status).toBe(404);
});

const steady = (count: number) => Array<number>(count).fill(3);

test.each([
  { scores: [3], direction: 0, before: 0 },
  { scores: [...steady(5), 5, 5], direction: 1, before: 1 },
  { scores: [4, 4, 4, 4, 1, 1, 1], direction: -1, before: -1 },
  { scores: [...steady(12), 5, 5], direction: 2, before: 2 },
  { scores: [...steady(20), 5], direction: 3, before: 0 },
])('scores of $scores point $direction, before that $before', async ({ scores, direction, before }) => {
  // One session a day; the longest case has 21, which still ends before 31 December.
  const { as, ana } = answeredSessions(scores.map((score, index) => [index, Array(5).fill(score)]));
  const { body } = await as(ana).get(`v5/monitoring/trends/shortTerm?startDate=${FIRST}&endDate=2024-12-31`);
  expect(body.summary.sleep).toMatchObject({ direction, previousSessionDirection: before });
});

test('balance compares the last ten scores with all of them, day by day', async () => {
  const scores = [...Array<number>(10).fill(2), ...Array<number>(10).fill(4)];
  const { as, ana, coach, otherCoach } = answeredSessions([
    ...scores.map((score, index): [number, number[]] => [index, Array(5).fill(score)]),
    // Two on one day: the later one answered in part.
    [30, [4, 4, 4, 4, 4]],
    [30, [2]],
    [31, []],
  ]);
  const path = `v5/monitoring/trends/longTerm?startDate=${addDays(FIRST, 9)}&endDate=${addDays(FIRST, 31)}&userId=${ana}`;
  const { body } = await as(coach).get(path);
  const balances = (body as LongTermTrends).records.map(({ date, readiness, sleep }) => [
    date,
    readiness.value,
    sleep.value,
  ]);
  // Days 9 to 19 make eleven records, and days 30 and 31 one each; the two sessions of day 30
  // share theirs.
  expect(balances.length).toBe(13);
  expect(balances[0]).toEqual(['2024-12-10', 0, 0]);
  // On 20 December the last ten average 4 and all twenty 3, hence 1. On 31 December readiness
  // comes from the full session, 4 - 64 / 21 = 0.95, while sleep includes the later 2: 3.8 - 66 /
  // 22 = 0.8.
  expect(balances.slice(-3)).toEqual([
    ['2024-12-20', 1, 1],
    ['2024-12-31', 0.95, 0.8],
    ['2025-01-01', undefined, undefined],
  ]);
  expect((await as(otherCoach).get(path)).status).toBe(404);
});
