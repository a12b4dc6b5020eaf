import type { RouteOptions } from 'fastify';
import { createRandom } from './demo/random.ts';
import { addDemoWorld, type World } from './demo/world.ts';
import { ownCalendar } from './rules/calendars.ts';
import { IdList } from './rules/inputs.ts';
import { startSession } from './rules/sessions.ts';
import { testServer } from './testing.ts';

type Schema = {
  anyOf?: Schema[];
  const?: unknown;
  type?: string;
  format?: string;
  minimum?: number;
  maximum?: number;
  properties?: Record<string, Schema>;
  items?: Schema;
};

/** What calls ask for by names that are not those of tables. Any other id may be of any table. */
const TABLES_OF: { [name: string]: string[] } = {
  athleteId: ['user'],
  toCalendarId: ['team'],
  instanceId: ['placement'],
  sessionId: ['saved_workout'],
  blockId: ['saved_workout_set'],
  exerciseId: ['saved_workout_set_exercise', 'exercise'],
};
const TEXTS = [
  '',
  '0',
  '12.5',
  'MAX',
  'NaN',
  "';--",
  '\0',
  '\ud800',
  '💪'.repeat(150),
  'x'.repeat(700),
  'a@b.co',
];
const DAYS = ['2026-02-30', '0000-01-01', '9999-12-31', '1900-01-01', '2000-02-29'];
const ODDITIES = [null, true, -1, 1e300, 1.5, 4_294_967_295, [], {}, [[1]], ...TEXTS];
const SERVER_PAGES = /^\/(app|panel|consent|captcha|vimeo-rn-webview)\b|\.|\*|^\/$/;
const SECRET = 'known to their team alone';
const KNOWN_ANSWERS = [200, 400, 401, 404, 409, 429, 501];

const query = (text: string) => Object.assign([text], { raw: [text] });

/** The demo's server, and a way to send it nonsense in the form that each call asks for. */
async function testCalls() {
  const worlds: World[] = [];
  const { app, db } = testServer((db) => {
    worlds.push(addDemoWorld(db, ''));
  });
  const routes: RouteOptions[] = [];
  app.addHook('onRoute', (route) => {
    if (!SERVER_PAGES.test(route.url.replace(/^\/\d\.0/, ''))) routes.push(route);
  });
  await app.ready();

  const [{ people, day }] = worlds;
  const random = createRandom('nonsense');
  const tables = db.all<{ name: string }>`
    SELECT name FROM sqlite_schema
    WHERE type = 'table' AND 'id' IN (SELECT name FROM pragma_table_info(sqlite_schema.name))`.map(
    ({ name }) => name,
  );
  // From all over each table.
  const ids = new Map(
    tables.map((table) => [
      table,
      db
        .all<{ id: number }>(query(`SELECT id FROM ${table} ORDER BY id * 40503 % 65536 LIMIT 40`))
        .map(({ id }) => id),
    ]),
  );
  // Many calls do something only on the caller's own calendar, so it is chosen more often.
  let ownTeam = 0;
  function idsFor(name: string) {
    // `workoutSetId` and `saved_workout_id` name their tables.
    const named = name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`).replace(/_id$/, '');
    const table = random.pick(TABLES_OF[name] ?? (ids.has(named) ? [named] : tables));
    return table === 'team' && random.chance(0.4) ? [ownTeam] : (ids.get(table) ?? []);
  }

  function valueFor(schema: Schema = {}, name = ''): unknown {
    if (random.chance(0.04)) return random.pick(ODDITIES);
    if (schema.anyOf) return valueFor(random.pick(schema.anyOf), name);
    if ('const' in schema) return schema.const;
    if (schema.type === 'array') return [valueFor(schema.items), valueFor(schema.items)];
    if (schema.type === 'boolean') return random.chance(0.5);
    if (schema.type === 'integer' || schema.type === 'number') {
      const { minimum = 0, maximum = Number.POSITIVE_INFINITY } = schema;
      if (maximum < 100 || random.chance(0.1)) return random.between(minimum, Math.min(maximum, 10));
      return random.pick(idsFor(name));
    }
    if (schema === IdList) return JSON.stringify(idsFor('sessionId').slice(0, 3));
    if (schema.format) return random.chance(0.2) ? random.pick(DAYS) : day(random.between(-1, 1));
    if (schema.type !== 'object') return random.pick(TEXTS);
    const fields = Object.entries(schema.properties ?? {}).filter(() => random.chance(0.9));
    return Object.fromEntries(fields.map(([name, field]) => [name, valueFor(field, name)]));
  }

  const inAddress = (value: unknown) => encodeURIComponent(String(value).toWellFormed());

  const newest = db.get<{ last: number }>`SELECT last FROM sequence`?.last ?? 0;

  /** What is wrong with the answers of every call to this person. Each call is taken back afterwards. */
  async function faultsFor(userId: number | null, rounds: number, secret?: string) {
    const faults = new Set<string>();
    ownTeam = userId === null ? 0 : ownCalendar(db, userId);
    for (const { method, url, schema } of Array.from({ length: rounds }, () => routes).flat()) {
      const { properties = {} } = (schema?.params ?? {}) as Schema;
      const path = url.replace(/:(\w+)/g, (_, name, place) => {
        // In `workouts/:id` it is a `workoutId`.
        const [, record] = (name === 'id' && url.slice(0, place).match(/(\w+)s\/$/)) || [];
        return inAddress(valueFor(properties[name], record ? `${record}Id` : name));
      });
      const search = Object.entries(valueFor((schema?.querystring as Schema) ?? { type: 'object' }) ?? {});
      const body = schema?.body ? JSON.stringify(valueFor(schema.body)) : undefined;
      db.run`SAVEPOINT one_call`;
      const reply = await app.inject({
        method: method as 'GET',
        url: `${path}?${search.map(([name, value]) => `${name}=${inAddress(value)}`).join('&')}`,
        headers: {
          'session-token': userId === null ? '' : startSession(db, userId).session_id,
          ...(body && { 'content-type': 'application/json' }),
        },
        payload: body,
      });
      const copied = db.get`SELECT 1 FROM workout WHERE id > ${newest} AND title = ${secret ?? null}`;
      db.run`ROLLBACK TO one_call`;
      db.run`RELEASE one_call`;

      const { statusCode } = reply;
      // The one refusal that the app shows word for word.
      const isPlain = reply.headers['content-type']?.startsWith('text/plain');
      const answer = isPlain ? { status: statusCode } : reply.json();
      const isRefusal = Array.isArray(answer) || answer.status === statusCode;
      const isGood = answer.status === undefined || answer.status === 200;
      const fault =
        (!KNOWN_ANSWERS.includes(statusCode) && `answers ${statusCode}`) ||
        (typeof answer !== 'object' && 'is neither a record nor a list') ||
        (!(statusCode === 200 ? isGood : isRefusal) && 'contradicts its status') ||
        (secret && (copied || reply.body.includes(secret)) && 'tells a secret');
      if (fault) faults.add(`${method} ${url} ${fault}: ${path} ${body}`);
    }
    return [...faults];
  }

  return { app, db, people, routes, tables, newest, faultsFor };
}

test('no call falls over nonsense, or ends a session for it', async () => {
  const { people, faultsFor } = await testCalls();
  for (const person of [people.sam, people.coach, people.admin, people.minor, null]) {
    expect(await faultsFor(person, 5)).toEqual([]);
  }
});

test('no call keeps the server busy with a long text or list', async () => {
  const { app, db, people, routes } = await testCalls();
  const slow = new Set<string>();
  const values = [`${'1'.repeat(200_000)}x`, Array(100_000).fill(1)];
  for (const { method, url, schema } of routes) {
    if (!schema?.body) continue;
    const { properties } = schema.body as Schema;
    const bodies = values.flatMap((value): unknown[] =>
      properties ? Object.keys(properties).map((field) => ({ [field]: value })) : [value],
    );
    for (const body of bodies) {
      const start = performance.now();
      await app.inject({
        method: method as 'PUT',
        url: url.replace(/:\w+/g, '1'),
        headers: {
          'session-token': startSession(db, people.coach).session_id,
          'content-type': 'application/json',
        },
        payload: JSON.stringify(body),
      });
      // A pattern that runs away takes more than half a minute.
      if (performance.now() - start > 5000) slow.add(`${method} ${url}`);
    }
  }
  expect([...slow]).toEqual([]);
});

test('whoever is on no team learns and changes nothing of those who are', async () => {
  const { db, people, tables, newest, faultsFor } = await testCalls();
  db.run`UPDATE workout SET title = ${SECRET} WHERE image IS NULL AND id NOT IN (
           SELECT workout_id FROM program_workout JOIN team ON team.id = team_id WHERE is_free
         )`;
  db.run`UPDATE saved_workout SET notes = ${SECRET}`;
  db.run`UPDATE comment SET content = ${SECRET}`;
  // The boards of lifts and circuits are open to everybody, but for those who want to be on none.
  db.run`UPDATE user SET name_last = ${SECRET}, exclude_from_leaderboards = 1 WHERE id NOT IN (${people.jo}, ${people.coach2})`;
  // Whoever closes an account takes back the invitations to it.
  const invited = db.get<{ email: string }>`SELECT email FROM user WHERE id = ${people.jo}`?.email;
  const isOwn = { invitation: `AND OLD.email <> '${invited}'` } as { [table: string]: string };
  for (const table of tables.filter((name) => name !== 'user')) {
    for (const change of ['UPDATE', 'DELETE']) {
      db.run(
        query(`CREATE TEMP TRIGGER no_${change}_of_${table} BEFORE ${change} ON ${table}
               WHEN OLD.id <= ${newest} ${isOwn[table] ?? ''} BEGIN SELECT RAISE(ABORT, 'not theirs'); END`),
      );
    }
  }
  for (const person of [people.jo, people.coach2]) expect(await faultsFor(person, 20, SECRET)).toEqual([]);
});
