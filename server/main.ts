import { accessSync, constants, existsSync, mkdirSync, statSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { buildServer } from './app.ts';
import { openDatabase } from './database.ts';
import { demoAccounts } from './demo/people.ts';
import { drawPictures } from './demo/pictures.ts';
import { addDemoWorld, createClock } from './demo/world.ts';
import { deleteOverdueAccounts } from './rules/accounts.ts';
import { hashPassword } from './rules/passwords.ts';

const {
  PORT = '8888',
  HOST = '127.0.0.1',
  DATA_DIR = '.data',
  DEMO_PASSWORD = 'lift-heavy-things',
  // Where the app for the browser is: a folder, or the address of the bundler.
  BUNDLE = join(import.meta.dirname, '../dist/web'),
} = process.env;

function giveUp(reason: string): never {
  console.error(reason);
  process.exit(1);
}

const files = resolve(DATA_DIR, 'files');
try {
  mkdirSync(files, { recursive: true });
  accessSync(files, constants.W_OK);
} catch (error) {
  giveUp(`Nothing can be kept in ${resolve(DATA_DIR)}. Choose another folder with DATA_DIR. (${error})`);
}
const [passwordHash] = await Promise.all([hashPassword(DEMO_PASSWORD), drawPictures(files)]);

const path = resolve(DATA_DIR, 'vantorix.db');
const hadData = existsSync(path);
const db = openDatabase(path, (db) => {
  if (hadData) console.log('The data here was of another version. A new demo world takes its place.');
  addDemoWorld(db, passwordHash);
});
const people = Object.entries(demoAccounts(createClock())).flatMap(([name, { who }]) => {
  const email = `${name}@example.com`;
  const isThere = db.get`SELECT 1 FROM user WHERE email = ${email} AND disabled_at IS NULL`;
  return isThere ? [{ email, who }] : [];
});
// The setting may have changed since the world was made.
db.run`UPDATE user SET password_hash = ${passwordHash}
       WHERE email IN (SELECT value FROM json_each(${people.map(({ email }) => email)}))`;

deleteOverdueAccounts(db);
setInterval(() => deleteOverdueAccounts(db), 3_600_000).unref();

const address = `http://localhost:${PORT}/`;
const app = buildServer({
  db,
  files,
  address,
  bundle: /^https?:/.test(BUNDLE) ? BUNDLE : resolve(BUNDLE),
  demo: { password: DEMO_PASSWORD, people },
});

async function stop() {
  await app.close();
  db.close();
  process.exit();
}
process.once('SIGINT', stop);
process.once('SIGTERM', stop);

try {
  await app.listen({ port: Number(PORT), host: HOST });
} catch (error) {
  const isTaken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE';
  giveUp(
    isTaken
      ? `Port ${PORT} is taken. Choose another one: PORT=${Number(PORT) + 1} npm start`
      : `The server can’t listen on port ${PORT} of ${HOST}. (${error})`,
  );
}

console.log(`
Vantorix runs on ${address}

Log in with the password ${DEMO_PASSWORD} as
${people.map(({ email, who }) => `  ${email.padEnd(20)} ${who}`).join('\n')}
`);

// What people did here is kept, so the demo's "today" stays behind.
const age = Math.floor((Date.now() - statSync(path).birthtimeMs) / 86_400_000);
if (age > 0) {
  console.log(
    `The demo data is ${age} days old. Delete ${resolve(DATA_DIR)} and start again for a new world.\n`,
  );
}
