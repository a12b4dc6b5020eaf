import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import dayjs from 'dayjs';
import { PASSWORD, placeNewProgram } from '../e2e/world.ts';
import { buildServer } from '../server/app.ts';
import { openDatabase } from '../server/database.ts';
import { addDemoWorld } from '../server/demo/world.ts';
import { hashPassword } from '../server/rules/passwords.ts';
import { startSession } from '../server/rules/sessions.ts';

// The development server with the demo world, in a process of its own: Jest runs the app in a phone's environment.
const passwordHash = await hashPassword(PASSWORD);
const db = openDatabase(':memory:', (empty) => addDemoWorld(empty, passwordHash));
const app = buildServer({ db, files: mkdtempSync(join(tmpdir(), 'vantorix-phone-')) });

await placeNewProgram({
  async call(account, method, path, payload) {
    const user = db.get<{ id: number }>`SELECT id FROM user WHERE email = ${`${account}@example.com`}`;
    const headers = { 'session-token': startSession(db, user?.id ?? 0).session_id };
    return (await app.inject({ method, url: `/${path}`, headers, payload })).json();
  },
});

const logged = db.get<{ id: number; date: string }>`
  SELECT program_workout.id, date FROM program_workout
  JOIN saved_workout ON program_workout_id = program_workout.id JOIN user ON user.id = user_id
  WHERE email = 'sam@example.com' AND completed AND date < ${dayjs().format('YYYY-MM-DD')} ORDER BY date DESC`;

const address = await app.listen({ port: 0, host: '127.0.0.1' });
console.log(JSON.stringify({ address, password: PASSWORD, logged }));
