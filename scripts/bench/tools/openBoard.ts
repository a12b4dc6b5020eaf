import { inFront } from './pages.ts';
import type { Phone } from './phone.ts';

const RESULTS = 2000;

/** Everybody has lifted something in today's carry. */
function fillBoard({ server: { db } }: Phone) {
  if (db.get`SELECT 1 FROM user WHERE username = 'carrier0'`) return;
  const blocks = db.all<{ id: number; program_workout_id: number }>`
    SELECT workout_set.id, program_workout.id AS program_workout_id
    FROM workout_set JOIN program_workout USING (workout_id) WHERE workout_set.title = 'Heavy Carry'`;
  db.transaction(() => {
    for (let person = 0; person < RESULTS; person += 1) {
      const username = `carrier${person}`;
      const user_id = db.insert('user', {
        username,
        email: `${username}@example.com`,
        name_first: 'Carrier',
        name_last: String(person),
        date_created: 0,
      });
      for (const { id, program_workout_id } of blocks) {
        const saved_workout_id = db.insert('saved_workout', { user_id, program_workout_id });
        db.insert('saved_workout_set', {
          saved_workout_id,
          workout_set_id: id,
          completed: true,
          test_data_1: 50 + (person % 300),
        });
      }
    }
  });
}

/** The block with a board of 2,000 results, being logged; the button leads to its board. */
export async function openBoard(phone: Phone) {
  fillBoard(phone);
  const page = await phone.openApp();
  await page.getByRole('button', { name: 'Log block J, Heavy Carry' }).click();
  const board = inFront(page).and(page.getByRole('button', { name: /^Leaderboard, \d+ results/ }));
  await board.waitFor();
  return { page, board };
}
