/*
 * Backs a SQLite interface with node:sqlite, on real files. A database prepares SQL into a
 * statement that the caller hands in; running that statement starts a row iterator, which later
 * steps continue and finalizing ends. The methods are written once, synchronously, and their
 * asynchronous twins are added to both prototypes when the module loads.
 */
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { DatabaseSync, type SQLInputValue, type StatementSync } from 'node:sqlite';

/** What a phone does on another thread ends a little later. */
const later = async <Result>(work: () => Result) => {
  // Gives up one turn of the event loop first, so the caller goes on before the work is done, and
  // an error in it becomes a rejection.
  await new Promise(setImmediate);
  return work();
};

/** Gives an object of synchronous functions the asynchronous ones beside them: `runSync` and `runAsync`. */
function addAsync(prototype: object) {
  // Class methods are not enumerable, so `Object.keys` would find none of them.
  for (const name of Object.getOwnPropertyNames(prototype).filter((key) => key.endsWith('Sync'))) {
    Object.defineProperty(prototype, name.replace(/Sync$/, 'Async'), {
      value(this: Record<string, (...values: unknown[]) => unknown>, ...values: unknown[]) {
        return later(() => this[name](...values));
      },
    });
  }
}

class NativeDatabase {
  readonly db: DatabaseSync;
  constructor(path: string) {
    this.db = new DatabaseSync(path);
  }
  initSync() {}
  closeSync() {
    this.db.close();
  }
  execSync(source: string) {
    this.db.exec(source);
  }
  isInTransactionSync() {
    return this.db.isTransaction;
  }
  prepareSync(statement: NativeStatement, source: string) {
    statement.prepared = this.db.prepare(source);
    // Rows become arrays in column order, so two columns of the same name in a join both survive.
    statement.prepared.setReturnArrays(true);
    return statement;
  }
}

type Row = unknown[];

class NativeStatement {
  prepared!: StatementSync;
  private rows!: Iterator<unknown>;

  runSync({ db }: NativeDatabase, params: Record<string, SQLInputValue>, _blobs: object, isList: boolean) {
    const values = isList ? Object.values(params) : [params as unknown as SQLInputValue];
    this.rows = this.prepared.iterate(...values)[Symbol.iterator]();
    // The statement executes with this first step, not with `iterate`, so the counts must be read
    // after it. A statement without rows gives an empty list.
    const firstRowValues = this.stepSync() ?? [];
    const counts = db.prepare('SELECT changes() AS changes, last_insert_rowid() AS lastInsertRowId').get();
    return { ...counts, firstRowValues };
  }
  stepSync() {
    const { done, value } = this.rows.next();
    return done ? null : (value as Row);
  }
  getAllSync() {
    const rest: Row[] = [];
    // Goes on from where the iterator stands: `runSync` has already taken the first row, so of
    // three rows two are left here.
    for (let row = this.stepSync(); row; row = this.stepSync()) rest.push(row);
    return rest;
  }
  getColumnNamesSync() {
    return this.prepared.columns().map(({ name }) => name);
  }
  finalizeSync() {
    this.rows?.return?.();
  }
}

addAsync(NativeDatabase.prototype);
addAsync(NativeStatement.prototype);

/** Real databases, in files of this folder. */
export const createSQLite = (folder: string) => ({
  defaultDatabaseDirectory: folder,
  bundledExtensions: {},
  NativeDatabase,
  NativeStatement,
  ensureDatabasePathExistsSync: (path: string) => void mkdirSync(dirname(path), { recursive: true }),
  ensureDatabasePathExistsAsync: async (path: string) => void mkdirSync(dirname(path), { recursive: true }),
});
