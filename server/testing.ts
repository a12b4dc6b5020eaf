import { mkdirSync } from 'node:fs';
import { resolve } from 'node:path';
import { buildServer } from './app.ts';
import { type Database, openDatabase } from './database.ts';
import { dayIn, isDay } from './rules/dates.ts';
import { startSession } from './rules/sessions.ts';

// Not a temporary folder: that of another user of this machine could not be written.
const sharedFolder = resolve(import.meta.dirname, '../dist/files');

/** The day on which somebody was born who turns so old today. */
export function turning(years: number, today = dayIn('UTC')) {
  const birthday = `${Number(today.slice(0, 4)) - years}${today.slice(4)}`;
  return isDay(birthday) ? birthday : birthday.replace('02-29', '02-28');
}

type Body = object | undefined;

/** Makes each insert fail whose id SQLite has chosen: it takes those of deleted rows again, and those of other tables. */
function refuseOtherIds(db: Database) {
  const tables = db.all<{ name: string }>`
    SELECT name FROM sqlite_schema
    WHERE type = 'table' AND 'id' IN (SELECT name FROM pragma_table_info(sqlite_schema.name))`;
  for (const { name } of tables) {
    const sql = `CREATE TEMP TRIGGER new_id_of_${name} AFTER INSERT ON ${name}
                 WHEN NEW.id <> (SELECT last FROM sequence)
                 BEGIN SELECT RAISE(ABORT, 'an id that is not from the sequence'); END`;
    db.run(Object.assign([sql], { raw: [sql] }));
  }
}

/** A server on a database in memory, empty unless filled, and people who call it. */
export function testServer(fill?: (db: Database) => void, files = sharedFolder) {
  const db = openDatabase(':memory:', fill);
  refuseOtherIds(db);
  mkdirSync(files, { recursive: true });
  const app = buildServer({ db, files });

  /** Calls as a user, or as nobody; the answer's status and body. */
  const as = (userId: number | null, headers: Record<string, string> = {}) => {
    const session = userId === null ? {} : { 'session-token': startSession(db, userId).session_id };
    const call = (method: 'GET' | 'POST' | 'PUT' | 'DELETE') => async (path: string, body?: Body) => {
      const reply = await app.inject({
        method,
        url: `/${path}`,
        headers: { ...session, ...headers },
        payload: body,
      });
      return { status: reply.statusCode, body: reply.json() };
    };
    return { get: call('GET'), post: call('POST'), put: call('PUT'), delete: call('DELETE') };
  };

  return { app, db, as, switches: app.context.switches };
}
