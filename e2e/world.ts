import { copyFileSync, mkdirSync, mkdtempSync, renameSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import dayjs from 'dayjs';
import type { ProgramWorkoutReply } from '@/planning/api';
import type { ProgramWorkoutPayload } from '@/training/api';
import { bundleFolder } from '../scripts/browserBundle.ts';
import { buildServer } from '../server/app.ts';
import { openDatabase } from '../server/database.ts';
import { drawPictures } from '../server/demo/pictures.ts';
import { addDemoWorld } from '../server/demo/world.ts';
import { hashPassword } from '../server/rules/passwords.ts';
import { startSession } from '../server/rules/sessions.ts';

export const PASSWORD = 'one-for-all-journeys';

const folder = resolve(import.meta.dirname, '../dist/world');
const files = join(folder, 'files');

/** The demo world, made once; every journey gets a copy. */
export async function makeWorld() {
  // Journeys that run already copy the last world until this one is whole.
  const next = `${folder}-${process.pid}`;
  mkdirSync(join(next, 'files'), { recursive: true });
  const [passwordHash] = await Promise.all([hashPassword(PASSWORD), drawPictures(join(next, 'files'))]);
  const db = openDatabase(join(next, 'world.db'), (empty) => addDemoWorld(empty, passwordHash));
  // Nothing is new to anybody when a journey begins: otherwise the names of tabs would begin with that.
  db.run`UPDATE notification SET timestampViewed = timestampCreated WHERE timestampViewed IS NULL`;
  db.close();
  rmSync(folder, { recursive: true, force: true });
  renameSync(next, folder);
}

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

/** A server of its own on a copy of the demo world. It can be stopped and started again. */
export async function startServer({ bundle = bundleFolder } = {}) {
  const data = mkdtempSync(join(tmpdir(), 'vantorix-journey-'));
  copyFileSync(join(folder, 'world.db'), join(data, 'world.db'));
  const db = openDatabase(join(data, 'world.db'));
  const build = () => buildServer({ db, files, bundle });
  let app = build();
  const url = await app.listen({ port: 0, host: '127.0.0.1' });
  const port = Number(new URL(url).port);

  function startSessionOf(account: string) {
    const user = db.get<{ id: number }>`SELECT id FROM user WHERE email = ${`${account}@example.com`}`;
    if (!user) throw new Error(`No account ${account}`);
    return startSession(db, user.id);
  }

  return {
    url,
    db,
    get switches() {
      return app.context.switches;
    },
    /** Calls as one of the demo accounts and returns the answer's body. */
    async call(account: string, method: Method, path: string, payload?: object) {
      const headers = { 'session-token': startSessionOf(account).session_id };
      return (await app.inject({ method, url: `/${path}`, headers, payload })).json();
    },
    /** What a browser stores in which one of the demo accounts is signed in. */
    signedIn(account: string) {
      const session = { name: 'session', value: JSON.stringify(startSessionOf(account)) };
      return { cookies: [], origins: [{ origin: url, localStorage: [session] }] };
    },
    stop: () => app.close(),
    async start() {
      app = build();
      await app.listen({ port, host: '127.0.0.1' });
    },
    async remove() {
      await app.close();
      db.close();
      rmSync(data, { recursive: true });
    },
  };
}

export type JourneyServer = Awaited<ReturnType<typeof startServer>>;

/** A person's sessions between two days, "YYYY-MM-DD", as the server has them. */
export const sessionsOf = (
  server: JourneyServer,
  account: string,
  start: string,
  end = start,
): Promise<ProgramWorkoutPayload[]> =>
  server.call(
    account,
    'GET',
    `3.0/athlete/programworkout/range?startDate=${start}&endDate=${end}&preview=false`,
  );

/** Has Sam join the new program, which the app would otherwise offer in the middle of a journey. */
export async function placeNewProgram(server: Pick<JourneyServer, 'call'>) {
  const { teamId } = await server.call('sam', 'GET', 'v5/programs/new');
  const inAWhile = dayjs().add(90, 'day').format('YYYY-MM-DD');
  await server.call('sam', 'PUT', `1.0/athlete/programming/updatePersonalCalendar/${teamId}/${inAWhile}/0`);
}

/** Today's session of a team, with a single block. */
export async function planShortSession(server: JourneyServer, team: string, title: string) {
  const teamId = server.db.get<{ id: number }>`SELECT id FROM team WHERE title = ${team}`?.id;
  const date = dayjs().format('YYYY-MM-DD');
  const { id, workout }: ProgramWorkoutReply = await server.call('coach', 'POST', 'v5/programWorkouts', {
    date,
    teamId,
  });
  const exercise = server.db.get<{ id: number }>`SELECT id FROM exercise WHERE title = 'Back Squat'`;
  await server.call('coach', 'PUT', `v5/workouts/${workout.id}`, { title });
  await server.call('coach', 'PUT', `v5/workouts/${workout.id}/addExercises`, {
    exercises: [{ exerciseId: exercise?.id, order: 1 }],
  });
  await server.call('coach', 'PUT', 'v5/programWorkouts/publish', [id]);
}
