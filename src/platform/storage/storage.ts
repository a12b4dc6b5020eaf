import { inTurn, refuseLostData } from './database';

type Row = { key: string; value: string };

const SET =
  'INSERT INTO storage (key, value) VALUES (?, ?) ON CONFLICT (key) DO UPDATE SET value = excluded.value';
const REMOVE = 'DELETE FROM storage WHERE key = ?';
const STARTING_WITH = 'key >= ?1 AND key < ?1 || char(0xffff)';

export const getItem = (key: string) =>
  inTurn(async (db) => {
    const row = await db.getFirstAsync<Row>('SELECT value FROM storage WHERE key = ?', key);
    return row?.value ?? null;
  });

export const setItem = (key: string, text: string) => writeRows(new Map([[key, text]]));

export const removeItem = (key: string) => writeRows(new Map([[key, null]]));

/** Every row whose key starts with the prefix. */
export const readRows = (prefix: string) =>
  inTurn(async (db) => {
    refuseLostData();
    const rows = await db.getAllAsync<Row>(`SELECT key, value FROM storage WHERE ${STARTING_WITH}`, prefix);
    return rows.map(({ key, value }): [key: string, text: string] => [key, value]);
  });

/** Sets the rows, and removes those whose text is null: all of them or, should the phone die in between, none. */
export const writeRows = (rows: ReadonlyMap<string, string | null>) =>
  inTurn((db) =>
    db.withTransactionAsync(async () => {
      for (const [key, text] of rows) {
        if (text === null) await db.runAsync(REMOVE, key);
        else await db.runAsync(SET, key, text);
      }
    }),
  );

/** For the last moment before the app may be ended: phones let it finish. */
export const writeRowsAndLeave = writeRows;

/** Removes every row whose key starts with the prefix. */
export const removeRows = (prefix: string) =>
  inTurn(async (db) => {
    await db.runAsync(`DELETE FROM storage WHERE ${STARTING_WITH}`, prefix);
  });
