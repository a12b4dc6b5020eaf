import type { Database } from '../database.ts';
import type { UserRow } from '../tables.ts';
import { now } from './dates.ts';

export const SYSTEM_USER = 1;

type NewAccount = Partial<Omit<UserRow, 'id'>> & Pick<UserRow, 'username' | 'email'>;

/** An account with the calendar that every person has. */
export function createAccount(db: Database, account: NewAccount) {
  return db.transaction(() => {
    const id = db.insert('user', { date_created: now(), ...account });
    db.insert('team', { type: 4, owner_id: id });
    return id;
  });
}

/** The account with all that the person logged and wrote. Coaches cannot go: their teams would. */
export function deleteAccount(db: Database, id: number) {
  db.transaction(() => {
    // What others may have used stays in the catalogue, without its maker.
    db.run`UPDATE exercise SET userId = ${SYSTEM_USER}, is_deleted = 1 WHERE userId = ${id}`;
    db.run`UPDATE circuit SET userId = ${SYSTEM_USER}, is_deleted = 1 WHERE userId = ${id}`;
    db.run`DELETE FROM team WHERE owner_id = ${id} AND type = 4`;
    db.run`DELETE FROM user WHERE id = ${id}`;
  });
}
