import { once } from 'node:events';
import { accessSync, constants, mkdirSync, statSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { buildServer } from './app.ts';
import { type Database, DataInUse, isDamaged, isRefusedByDisk, openDatabase } from './database.ts';
import { demoAccounts, setDemoPassword } from './demo/people.ts';
import { drawPictures } from './demo/pictures.ts';
import { addDemoWorld, createClock } from './demo/world.ts';
import { giveUp, heldPort, listening, refusePort } from './holdPort.ts';
import { deleteOldTraces, deleteOverdueAccounts } from './rules/accounts.ts';
import { tryEach } from './rules/errors.ts';
import { deleteOldNotifications } from './rules/notificationList.ts';
import { hashPassword } from './rules/passwords.ts';
import { remindOfOpenSessions, tellOfLowProgramming } from './rules/reminders.ts';
import { deleteUnfinishedUploads, deleteUnusedUploads } from './rules/uploads.ts';

const {
  DATA_DIR = '.data',
  DEMO_PASSWORD = 'lift-heavy-things',
  // The service that tests captchas, and what it knows this server by.
  CAPTCHA_VERIFY_ADDRESS,
  CAPTCHA_SECRET = '',
  // Where the app for the browser is: a folder, or the address of the bundler.
  BUNDLE = join(import.meta.dirname, '../dist/web'),
} = process.env;

const folder = resolve(DATA_DIR);
const files = join(folder, 'files');
const path = join(folder, 'vantorix.db');

/** What fails is tried again an hour later. The rest is done all the same, and the server runs. */
function doChores(db: Database) {
  const chores = [
    deleteOverdueAccounts,
    deleteOldTraces,
    deleteOldNotifications,
    deleteUnusedUploads,
    deleteUnfinishedUploads,
    remindOfOpenSessions,
    tellOfLowProgramming,
  ];
  tryEach(chores, (work) => work({ db, files }));
}

async function openData() {
  mkdirSync(files, { recursive: true });
  accessSync(files, constants.W_OK);
  const [passwordHash] = await Promise.all([hashPassword(DEMO_PASSWORD), drawPictures(files)]);
  const db = openDatabase(path, (db, formerData) => {
    if (formerData) {
      console.log(
        `The data here was of another version. It is kept in ${formerData}, and a new demo world takes its place.`,
      );
    }
    addDemoWorld(db, passwordHash);
  });
  setDemoPassword(db, passwordHash);
  doChores(db);
  return { db, passwordHash };
}

function refuseData(error: unknown): never {
  if (error instanceof DataInUse) {
    giveUp(
      `Another server is running on the data in ${folder}, which is of another version. Nothing was changed. Stop that server, or choose another folder with DATA_DIR.`,
    );
  }
  if (isDamaged(error)) {
    giveUp(
      `The data in ${folder} is damaged. It was left as it is. Move this folder away for a new demo world, or choose another one with DATA_DIR.`,
    );
  }
  if (isRefusedByDisk(error)) {
    giveUp(
      `Nothing can be kept in ${folder}. Make room there, or choose another folder with DATA_DIR. (${error})`,
    );
  }
  throw error;
}

const { db, passwordHash } = await openData().catch(refuseData);
const people = Object.entries(demoAccounts(createClock())).flatMap(([name, { who }]) => {
  const email = `${name}@example.com`;
  const account = db.get<{ password_hash: string }>`
    SELECT password_hash FROM user WHERE email = ${email} AND disabled_at IS NULL`;
  if (!account) return [];
  const hasOwnPassword = account.password_hash !== passwordHash;
  return [{ email, who: hasOwnPassword ? `${who} (password was changed)` : who }];
});

setInterval(() => doChores(db), 3_600_000).unref();

const address = `http://localhost:${listening.port}/`;
const app = buildServer({
  db,
  files,
  address,
  bundle: /^https?:/.test(BUNDLE) ? BUNDLE : resolve(BUNDLE),
  demo: { password: DEMO_PASSWORD, people },
  ...(CAPTCHA_VERIFY_ADDRESS && {
    captchaService: { verifyAddress: CAPTCHA_VERIFY_ADDRESS, secret: CAPTCHA_SECRET },
  }),
});

async function stop() {
  await app.close();
  db.close();
  process.exit();
}
process.once('SIGINT', stop);
process.once('SIGTERM', stop);

try {
  await once(heldPort.close(), 'close');
  await app.listen(listening);
} catch (error) {
  refusePort(error);
}

console.log(`
Vantorix runs on ${address}

Log in with the password ${DEMO_PASSWORD} as
${people.map(({ email, who }) => `  ${email.padEnd(20)} ${who}`).join('\n')}
`);

// What people did here is kept, so the demo's "today" stays behind.
const age = Math.floor((Date.now() - statSync(path).birthtimeMs) / 86_400_000);
if (age > 0) {
  console.log(`The demo data is ${age} days old. Delete ${folder} and start again for a new world.\n`);
}

// "npm run dev" waits for this message.
process.send?.('ready');
