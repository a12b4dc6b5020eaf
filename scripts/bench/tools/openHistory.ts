import dayjs from 'dayjs';
import type { JourneyServer } from '../../../e2e/world.ts';
import { timeUntil } from './pages.ts';
import type { Phone } from './phone.ts';

const TITLE = 'Front Squat';
const SESSIONS = 1000;
const [REPS, WEIGHT] = [3, 1];

/** Kim has squatted every other day for years. */
function logSquats({ db }: JourneyServer) {
  const kim = db.get<{ id: number; calendar: number; exercise: number }>`
    SELECT user.id, team.id AS calendar, (SELECT id FROM exercise WHERE title = ${TITLE}) AS exercise
    FROM user JOIN team ON owner_id = user.id AND type = 4 WHERE email = 'kim@example.com'`;
  if (
    !kim ||
    db.get`SELECT 1 FROM saved_workout_set_exercise WHERE exercise_id = ${kim.exercise} LIMIT 100, 1`
  ) {
    return;
  }
  db.transaction(() => {
    for (let count = 1; count <= SESSIONS; count += 1) {
      const date = dayjs().subtract(30 + 2 * count, 'day');
      const program_workout_id = db.insert('program_workout', {
        workout_id: db.insert('workout', { title: 'Squats' }),
        team_id: kim.calendar,
        date: date.format('YYYY-MM-DD'),
        published: true,
      });
      const saved_workout_id = db.insert('saved_workout', { user_id: kim.id, program_workout_id });
      const id = db.insert('saved_workout_set_exercise', {
        saved_workout_set_id: db.insert('saved_workout_set', { saved_workout_id }),
        exercise_id: kim.exercise,
        param_1_type: REPS,
        param_2_type: WEIGHT,
        notes: count % 3 === 0 ? 'Felt fast' : null,
      });
      for (const set of [1, 2, 3]) {
        db.run`INSERT INTO logged_value VALUES (${id}, ${set}, ${set + 2}, ${300 - count / 10}, 1)`;
      }
    }
  });
}

/** The history of 1,000 sessions, opened for the first time since the app was, and how long that took. */
export async function openHistory({ server, openApp }: Phone) {
  logSquats(server);
  const page = await openApp();
  // Waits for the scripts that the app loads ahead. It begins with them three seconds after its start.
  await page.waitForFunction(() =>
    performance
      .getEntriesByType('resource')
      .every((entry) => !entry.name.endsWith('.js') || performance.now() - entry.startTime > 5000),
  );
  await page.getByRole('tab', { name: 'History' }).click();
  const exercise = page.getByRole('button', { name: TITLE, exact: true }).first();
  await exercise.waitFor();
  await page.waitForLoadState('networkidle');
  const time = await timeUntil(page, 'Estimated 1-Rep Max', () => exercise.click());
  return { page, time };
}
