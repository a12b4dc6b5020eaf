import { openDatabaseSync, type SQLiteDatabase } from 'expo-sqlite';

/** `user_version` of a file that was found damaged. */
const DAMAGED = 99;

const isDamage = (error: unknown) => /malformed|not a database/i.test(String(error));

let database: SQLiteDatabase | undefined;
/** Counts the damaged files: each stays where it is, and the next one takes its place. */
let number = 0;
let isNew = false;

function open() {
  while (!database) {
    const next = openDatabaseSync(`vantorix${number || ''}.db`);
    try {
      // Reading and writing at the same time would lock each other out in any other mode.
      next.execSync('PRAGMA journal_mode = WAL');
      if (next.getFirstSync<{ user_version: number }>('PRAGMA user_version')?.user_version === DAMAGED) {
        next.closeSync();
        number += 1;
        continue;
      }
      isNew = !next.getFirstSync("SELECT 1 FROM sqlite_master WHERE name = 'storage'");
      next.execSync('CREATE TABLE IF NOT EXISTS storage (key TEXT PRIMARY KEY NOT NULL, value TEXT)');
      database = next;
    } catch (error) {
      if (!isDamage(error)) throw error;
      number += 1;
    }
  }
  return database;
}

function setAside(damaged: SQLiteDatabase) {
  try {
    damaged.execSync(`PRAGMA user_version = ${DAMAGED}`);
  } catch {
    // A file that can't even be marked is found damaged again at the next start.
  }
  database = undefined;
  number += 1;
  open();
}

let last: Promise<unknown> = Promise.resolve();

/** One after the other: a connection has one transaction at a time. A damaged file fails once, then there is a new one. */
export function inTurn<Result>(work: (db: SQLiteDatabase) => Promise<Result>): Promise<Result> {
  const done = last.then(async () => {
    const db = open();
    try {
      return await work(db);
    } catch (error) {
      if (isDamage(error)) setAside(db);
      throw error;
    }
  });
  last = done.catch(() => {});
  return done;
}

/** For the chosen theme only: the first style sheet needs it before any other read could answer. */
export function readAtOnce(key: string) {
  try {
    return open().getFirstSync<{ value: string }>('SELECT value FROM storage WHERE key = ?', key)?.value;
  } catch {
    // The next read fails in the same way, and there the person is told.
    return undefined;
  }
}

/** Says once, to who reads first, that a damaged file has left nothing to read. */
export function refuseLostData() {
  if (!isNew || number === 0) return;
  isNew = false;
  throw new Error('The file was damaged. It is set aside, and a new one has taken its place');
}

/** Whether this is the app's first start on the device. */
export function isFirstStart() {
  try {
    open();
  } catch {
    return false;
  }
  return isNew && number === 0;
}
