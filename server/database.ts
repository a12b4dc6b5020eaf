import { createHash } from 'node:crypto';
import { readFileSync, renameSync } from 'node:fs';
import { join, parse } from 'node:path';
import { DatabaseSync, type SQLInputValue, type StatementSync } from 'node:sqlite';
import type { Flag, Tables } from './tables.ts';

type Value = number | string | boolean | null;

/** The columns to write. Flags may be booleans; a column that is left out keeps its value or default. */
type Columns<Row> = { [Column in keyof Row]?: Row[Column] | (Flag extends Row[Column] ? boolean : never) };

export type Database = ReturnType<typeof openDatabase>;

const schema = readFileSync(join(import.meta.dirname, 'schema.sql'), 'utf8');

/** The same for two texts that make the same tables, whatever their comments say. */
export function versionOfSchema(sql: string) {
  const statements = sql.replace(/--.*/g, '').replace(/\s+/g, ' ').trim();
  return createHash('sha256').update(statements).digest().readInt32BE();
}

const schemaVersion = versionOfSchema(schema);

const bind = (value: Value | readonly Value[]): SQLInputValue => {
  if (typeof value === 'boolean') return Number(value);
  return value !== null && typeof value === 'object' ? JSON.stringify(value) : value;
};

/** Names and values of the columns that were given. */
const given = (columns: object) =>
  Object.entries(columns).flatMap(([name, value]) =>
    value === undefined ? [] : [[name, bind(value)] as const],
  );

function connect(path: string) {
  const sqlite = new DatabaseSync(path);
  // With `synchronous = FULL` a write is on the disk before its call is answered.
  sqlite.exec(
    'PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA busy_timeout = 5000; PRAGMA cache_size = -65536',
  );
  return sqlite;
}

const versionOf = (sqlite: DatabaseSync) => sqlite.prepare('PRAGMA user_version').get()?.user_version;

/** Without the details, which SQLite puts into the upper bits. */
const codeOf = (error: unknown) => Number((error as { errcode?: number }).errcode) & 0xff;

const [PERM, BUSY, READONLY, IOERR, CORRUPT, FULL, CANTOPEN, NOTADB] = [3, 5, 8, 10, 11, 13, 14, 26];

/** The file holds no database, or only parts of one. */
export const isDamaged = (error: unknown) => [CORRUPT, NOTADB].includes(codeOf(error));

/** The disk is full, or does not let us write. */
export const isRefusedByDisk = (error: unknown) =>
  (error as NodeJS.ErrnoException).syscall !== undefined ||
  [PERM, READONLY, IOERR, FULL, CANTOPEN].includes(codeOf(error));

/** Data of another version that a running server works with. */
export class DataInUse extends Error {}

/** Moves a database out of the way of a new one, whole in one file, and returns where it is kept. */
function setAside(sqlite: DatabaseSync, path: string) {
  try {
    // Brings in what only the log beside the file holds, and fails when anybody else has it open.
    sqlite.exec('PRAGMA journal_mode = DELETE');
  } catch (error) {
    throw codeOf(error) === BUSY ? new DataInUse() : error;
  } finally {
    sqlite.close();
  }
  const { dir, name, ext } = parse(path);
  const kept = join(dir, `${name}-until-${new Date().toISOString().replace(/[:.]/g, '-')}${ext}`);
  renameSync(path, kept);
  return kept;
}

/**
 * Opens the database, and makes it where there is none. One with another schema is set aside, for there are
 * no migrations. `fill` belongs to the making: a new world is there with all its data or not at all.
 * It hears where the former data is kept.
 *
 * Queries are tagged templates, so that every value is bound. A list is bound as JSON:
 *
 *     db.get<TeamRow>`SELECT * FROM team WHERE id = ${teamId}`
 *     db.all<{ id: number }>`SELECT id FROM team WHERE id IN (SELECT value FROM json_each(${teamIds}))`
 */
export function openDatabase(
  path = ':memory:',
  fill: (db: Database, formerData?: string) => void = () => {},
) {
  let sqlite = connect(path);
  let formerData: string | undefined;
  if (![0, schemaVersion].includes(Number(versionOf(sqlite)))) {
    formerData = setAside(sqlite, path);
    sqlite = connect(path);
  }

  const statements = new Map<TemplateStringsArray | string, StatementSync>();

  function prepare(key: TemplateStringsArray | string) {
    const known = statements.get(key);
    if (known) return known;
    const statement = sqlite.prepare(typeof key === 'string' ? key : key.join('?'));
    statements.set(key, statement);
    return statement;
  }

  const db = {
    /** The first row, or undefined. */
    get: <Row>(sql: TemplateStringsArray, ...values: (Value | readonly Value[])[]) =>
      prepare(sql).get(...values.map(bind)) as Row | undefined,

    all: <Row>(sql: TemplateStringsArray, ...values: (Value | readonly Value[])[]) =>
      prepare(sql).all(...values.map(bind)) as Row[],

    /** Returns how many rows it changed. */
    run: (sql: TemplateStringsArray, ...values: (Value | readonly Value[])[]) =>
      Number(prepare(sql).run(...values.map(bind)).changes),

    /** Adds a row to a table with ids and returns the new id. */
    insert<Table extends keyof Tables>(table: Table, columns: Columns<Omit<Tables[Table], 'id'>>) {
      const row = given(columns);
      const id = Number(db.get<{ last: number }>`UPDATE sequence SET last = last + 1 RETURNING last`?.last);
      prepare(
        `INSERT INTO ${table} (id${row.map(([name]) => `, "${name}"`).join('')})
         VALUES (?${', ?'.repeat(row.length)})`,
      ).run(id, ...row.map(([, value]) => value));
      return id;
    },

    update<Table extends keyof Tables>(
      table: Table,
      id: number,
      columns: Columns<Omit<Tables[Table], 'id'>>,
    ) {
      const row = given(columns);
      if (row.length === 0) return;
      prepare(`UPDATE ${table} SET ${row.map(([name]) => `"${name}" = ?`).join(', ')} WHERE id = ?`).run(
        ...row.map(([, value]) => value),
        id,
      );
    },

    /** All or nothing. May be nested; must not wait for anything. */
    transaction<Result>(work: () => Result): Result {
      // Immediate: a transaction that begins by reading can't write any more once another server on the same file has
      // written.
      const [begin, end, undo] = sqlite.isTransaction
        ? ['SAVEPOINT work', 'RELEASE work', 'ROLLBACK TO work; RELEASE work']
        : ['BEGIN IMMEDIATE', 'COMMIT', 'ROLLBACK'];
      sqlite.exec(begin);
      try {
        const result = work();
        sqlite.exec(end);
        return result;
      } catch (error) {
        // SQLite itself rolls back after some errors, a full disk for one.
        if (sqlite.isTransaction) sqlite.exec(undo);
        throw error;
      }
    },

    close: () => sqlite.close(),
  };

  db.transaction(() => {
    if (versionOf(sqlite) === schemaVersion) return;
    sqlite.exec(schema);
    fill(db, formerData);
    sqlite.exec(`PRAGMA user_version = ${schemaVersion}`);
  });
  return db;
}
