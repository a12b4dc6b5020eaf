import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { text } from 'node:stream/consumers';
import { DataInUse, openDatabase, versionOfSchema } from './database.ts';
import { createAccount } from './rules/accounts.ts';

const send = (subject: string) => ({ to: 'ann@example.com', subject, body: '', sent_at: 0 });

test('a failed transaction leaves nothing behind', () => {
  const db = openDatabase();
  const first = db.insert('mail', send('first'));
  expect(() =>
    db.transaction(() => {
      db.insert('mail', send('lost'));
      db.transaction(() => db.insert('mail', send('lost too')));
      throw new Error('stop');
    }),
  ).toThrow('stop');
  const last = db.insert('mail', send('last'));
  expect(db.all`SELECT id, subject FROM mail`).toEqual([
    { id: first, subject: 'first' },
    { id: last, subject: 'last' },
  ]);
});

test('a database is made whole or not at all, and kept after that', () => {
  const folder = mkdtempSync(join(tmpdir(), 'vantorix-'));
  const path = join(folder, 'test.db');
  const fill = (subject: string) => (db: ReturnType<typeof openDatabase>) => {
    db.insert('mail', send(subject));
    if (subject === 'broken') throw new Error('broken');
  };
  expect(() => openDatabase(path, fill('broken'))).toThrow('broken');
  openDatabase(path, fill('first')).close();
  const db = openDatabase(path, fill('second'));
  expect(db.all`SELECT subject FROM mail`).toEqual([{ subject: 'first' }]);
  db.close();
  rmSync(folder, { recursive: true });
});

test('data of another version is set aside whole, and left alone while a server runs on it', () => {
  const folder = mkdtempSync(join(tmpdir(), 'vantorix-'));
  const path = join(folder, 'test.db');
  const former = openDatabase(path, (db) => db.insert('mail', send('precious')));
  const sqlite = new DatabaseSync(path);
  sqlite.exec('PRAGMA user_version = 5');
  sqlite.close();

  const fill = jest.fn();
  expect(() => openDatabase(path, fill)).toThrow(DataInUse);
  former.insert('mail', send('still at work'));
  former.close();
  expect(fill).not.toHaveBeenCalled();

  const db = openDatabase(path, fill);
  expect(db.all`SELECT * FROM mail`).toEqual([]);
  db.close();
  const kept = new DatabaseSync(fill.mock.calls[0][1]);
  expect(kept.prepare('SELECT subject FROM mail ORDER BY id').all()).toEqual([
    { subject: 'precious' },
    { subject: 'still at work' },
  ]);
  kept.close();
  rmSync(folder, { recursive: true });
});

test('only what makes other tables is another version', () => {
  const version = versionOfSchema('CREATE TABLE a (b TEXT); -- what it is for');
  expect(versionOfSchema('-- In other words\nCREATE TABLE a\n  (b TEXT);\n')).toBe(version);
  expect(versionOfSchema('CREATE TABLE a (b REAL); -- what it is for')).not.toBe(version);
});

test('an index finds what refers to a record, or each deletion would search whole tables', () => {
  const references = openDatabase().all<{ table: string; column: string }>`
    SELECT tables.name AS "table", "from" AS "column"
    FROM sqlite_schema AS tables JOIN pragma_foreign_key_list(tables.name)
    WHERE type = 'table' AND seq = 0 AND "from" NOT IN (
      SELECT columns.name FROM pragma_index_list(tables.name) AS indexes JOIN pragma_index_info(indexes.name) AS columns
      WHERE seqno = 0
      UNION SELECT name FROM pragma_table_info(tables.name) WHERE type = 'INTEGER' AND pk = 1
    )`;
  expect(references).toEqual([]);
});

test('two servers on one file draw their ids from one sequence', () => {
  const folder = mkdtempSync(join(tmpdir(), 'vantorix-'));
  const [one, other] = [1, 2].map(() => openDatabase(join(folder, 'test.db')));
  const ids = [one, other, one, other].map((db, index) =>
    db.transaction(() => {
      db.all`SELECT * FROM mail`;
      return index < 2 ? db.insert('mail', send('hello')) : db.insert('organisation', { name: 'Gym' });
    }),
  );
  expect(ids).toEqual([2, 3, 4, 5]);
  for (const db of [one, other]) db.close();
  rmSync(folder, { recursive: true });
});

const freePort = () =>
  new Promise<number>((resolve) => {
    const probe = createServer().listen(0, () => {
      const address = probe.address();
      probe.close(() => resolve(address && typeof address === 'object' ? address.port : 0));
    });
  });

const startServer = (folder: string, port: number) =>
  spawn(process.execPath, [join(__dirname, 'main.ts')], {
    env: {
      ...process.env,
      NODE_OPTIONS: '',
      PORT: String(port),
      DATA_DIR: folder,
      DEMO_PASSWORD: 'for the test',
    },
    stdio: 'pipe',
  });

test('a server says that its data is damaged, and leaves it as it is', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'vantorix-'));
  const path = join(folder, 'vantorix.db');
  writeFileSync(path, 'half a database');
  const said = await text(startServer(folder, await freePort()).stderr);
  expect(said).toMatch(/^The data in .* is damaged.*\n$/);
  expect(readFileSync(path, 'utf8')).toBe('half a database');
  rmSync(folder, { recursive: true });
});

test('a server runs also when closed accounts can’t be deleted', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'vantorix-'));
  const db = openDatabase(join(folder, 'vantorix.db'));
  createAccount(db, { username: 'ann', email: 'ann@example.com', disabled_at: 1 });
  db.run`CREATE TABLE note (user_id INTEGER REFERENCES user)`;
  db.run`INSERT INTO note SELECT id FROM user`;
  db.close();
  const server = startServer(folder, await freePort());
  const [said] = await Promise.all([
    text(server.stdout),
    once(server.stdout, 'data').then(() => server.kill()),
  ]);
  expect(said).toContain('Vantorix runs on');
  rmSync(folder, { recursive: true });
});

test('a server that is killed has kept every write that it had answered', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'vantorix-'));
  const port = await freePort();
  const server = startServer(folder, port);
  await new Promise((resolve) => server.stdout.once('data', resolve));

  const post = async (path: string, body: object, token = '') => {
    const reply = await fetch(`http://127.0.0.1:${port}/${path}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', 'Session-Token': token },
      body: JSON.stringify(body),
    });
    return reply.json();
  };
  const { session_id } = await post('auth', { email: 'sam@example.com', password: 'for the test' });

  let sent = 0;
  const answered: string[] = [];
  const write = async () => {
    for (;;) {
      const body = `note ${++sent}`;
      await post('2.0/feedback', { body }, session_id);
      answered.push(body);
      if (answered.length === 50) server.kill('SIGKILL');
    }
  };
  await Promise.allSettled([write(), write(), write()]);

  const db = openDatabase(join(folder, 'vantorix.db'));
  const kept = db.all<{ body: string }>`SELECT body FROM feedback`.map(({ body }) => body);
  expect(answered.length).toBeGreaterThanOrEqual(50);
  expect(kept).toEqual(expect.arrayContaining(answered));
  db.close();
  rmSync(folder, { recursive: true });
});
