import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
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

const address = await app.listen({ port: 0, host: '127.0.0.1' });
console.log(JSON.stringify({ address, password: PASSWORD }));
