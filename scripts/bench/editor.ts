import type { Browser, Page } from '@playwright/test';
import dayjs from 'dayjs';
import { signIn } from '../../e2e/signIn.ts';
import { type JourneyServer, startServer } from '../../e2e/world.ts';
import { slowDown } from './pages.ts';
import { median, type Row } from './row.ts';

const BLOCKS = 20;
const EXERCISES = 8;
const [WIDTH, HEIGHT] = [412, 915];

/** A session as long as they get, on the calendar of an athlete. */
async function planLongSession({ db, call }: JourneyServer) {
  const kim = db.get<{ id: number }>`SELECT id FROM user WHERE email = 'kim@example.com'`;
  const calendar = await call('coach', 'GET', `v5/calendars/athletes/${kim?.id}/coachAthleteTeam`);
  const date = dayjs().format('YYYY-MM-DD');
  const { workout } = await call('coach', 'POST', 'v5/programWorkouts', { date, teamId: calendar.id });
  await call('coach', 'PUT', `v5/workouts/${workout.id}`, { title: 'Marathon' });
  const exercises = db.all<{ id: number }>`SELECT id FROM exercise WHERE userId = 1 LIMIT ${EXERCISES}`;
  for (let block = 0; block < BLOCKS; block += 1) {
    await call('coach', 'PUT', `v5/workouts/${workout.id}/addSuperset`, {
      exercises: exercises.map(({ id }, index) => ({ exerciseId: id, order: index + 1 })),
    });
  }
}

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).and(page.locator(':not([inert] *)'));

/** The longest time between two frames while a thumb goes down the session and up again. */
async function longestFrameWhileScrolling(page: Page) {
  await page.evaluate(() => {
    let last = performance.now();
    globalThis.longestFrame = 0;
    const measure = (now: number) => {
      globalThis.longestFrame = Math.max(globalThis.longestFrame, now - last);
      last = now;
      requestAnimationFrame(measure);
    };
    requestAnimationFrame(measure);
  });
  const thumb = await page.context().newCDPSession(page);
  for (const yDistance of [-1500, -1500, -1500, 1500, 1500, 1500]) {
    await thumb.send('Input.synthesizeScrollGesture', {
      x: WIDTH / 2,
      y: HEIGHT / 2,
      yDistance,
      speed: 1500,
      gestureSourceType: 'touch',
    });
    await page.waitForTimeout(300);
  }
  return page.evaluate(() => globalThis.longestFrame);
}

/** The milliseconds from the press of a key until the set shows its digit. */
async function timeOfKey(page: Page, digit: number) {
  const time = page.evaluate(
    (label) =>
      new Promise<number>((done) => {
        addEventListener(
          'click',
          ({ timeStamp }) => {
            const look = () => {
              if (document.querySelector(`[aria-label="${label}"]`)) done(performance.now() - timeStamp);
              else requestAnimationFrame(look);
            };
            requestAnimationFrame(look);
          },
          { once: true, capture: true },
        );
      }),
    `Set 1, Reps: ${digit}`,
  );
  await button(page, String(digit)).click();
  const result = await time;
  await button(page, 'Delete').click();
  return result;
}

export async function editor(browser: Browser): Promise<Row[]> {
  const server = await startServer();
  await planLongSession(server);
  const page = await browser.newPage({
    baseURL: server.url,
    viewport: { width: WIDTH, height: HEIGHT },
    hasTouch: true,
  });
  await signIn(page, 'coach');
  await page.getByRole('tab', { name: 'Training' }).click();
  await page.getByRole('button', { name: /^Switch calendar/ }).click();
  await page.getByRole('button', { name: 'Kim Larsen' }).click();
  await button(page, 'Menu of Marathon').click();
  await button(page, 'Edit Session').click();
  await button(page, 'Back to Cal').waitFor();
  await slowDown(page);

  const scroll = await longestFrameWhileScrolling(page);
  await button(page, /^Edit /)
    .first()
    .click();
  await button(page, /^Set 1, Reps/).click();
  let digit = 0;
  const key = await median(() => {
    digit += 1;
    return timeOfKey(page, digit);
  });

  await page.close();
  await server.remove();
  return [
    {
      name: 'The longest frame while scrolling a session of 160 exercises',
      value: scroll,
      unit: 'ms',
      aim: 50,
    },
    { name: 'A key of the editor’s keypad in that session', value: key, unit: 'ms', aim: 100 },
  ];
}
