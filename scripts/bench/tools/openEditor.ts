import dayjs from 'dayjs';
import type { JourneyServer } from '../../../e2e/world.ts';
import { inFront } from './pages.ts';
import type { Phone } from './phone.ts';

const TITLE = 'Marathon';
const BLOCKS = 20;
const EXERCISES = 8;

/** A session as long as they get, on the calendar of an athlete. */
async function planLongSession({ db, call }: JourneyServer) {
  if (db.get`SELECT 1 FROM workout WHERE title = ${TITLE}`) return;
  const kim = db.get<{ id: number }>`SELECT id FROM user WHERE email = 'kim@example.com'`;
  const calendar = await call('coach', 'GET', `v5/calendars/athletes/${kim?.id}/coachAthleteTeam`);
  const date = dayjs().format('YYYY-MM-DD');
  const { workout } = await call('coach', 'POST', 'v5/programWorkouts', { date, teamId: calendar.id });
  await call('coach', 'PUT', `v5/workouts/${workout.id}`, { title: TITLE });
  const exercises = db.all<{ id: number }>`SELECT id FROM exercise WHERE userId = 1 LIMIT ${EXERCISES}`;
  for (let block = 0; block < BLOCKS; block += 1) {
    await call('coach', 'PUT', `v5/workouts/${workout.id}/addSuperset`, {
      exercises: exercises.map(({ id }, index) => ({ exerciseId: id, order: index + 1 })),
    });
  }
}

/** A session of 160 exercises, being planned. */
export async function openEditor({ server, openApp }: Phone) {
  await planLongSession(server);
  const page = await openApp();
  const press = (name: string | RegExp) =>
    inFront(page)
      .and(page.getByRole('button', { name, exact: true }))
      .first()
      .click();
  await page.getByRole('tab', { name: 'Training' }).click();
  await press(/^Switch calendar/);
  await press('Kim Larsen');
  await press(`Menu of ${TITLE}`);
  await press('Edit Session');
  await inFront(page)
    .and(page.getByRole('button', { name: 'Back to Cal' }))
    .waitFor();
  return { page, press };
}
