import type { Database } from '../database.ts';
import type { Context } from '../frame.ts';
import type { UserRow } from '../tables.ts';
import { isChild } from './consent.ts';
import { now } from './dates.ts';
import { tryEach } from './errors.ts';
import { endSessions } from './sessions.ts';
import { deleteUploads } from './uploads.ts';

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

type Storage = Pick<Context, 'db' | 'files'>;

/** The account with all that the person logged, wrote and sent. */
function deleteAccount(storage: Storage, id: number) {
  const { db } = storage;
  // First: should it fail, the account is still there for the next try.
  deleteUploads(storage, db.all`SELECT file FROM upload WHERE user_id = ${id}`);
  db.transaction(() => {
    // What others have used stays in the catalogue, without its maker.
    db.run`UPDATE exercise SET userId = ${SYSTEM_USER}, is_deleted = 1 WHERE userId = ${id}`;
    db.run`UPDATE circuit SET userId = ${SYSTEM_USER}, is_deleted = 1 WHERE userId = ${id}`;
    db.run`DELETE FROM team WHERE owner_id = ${id} AND type = 4`;
    // What coaches have planned for this person alone, and said to them. Nobody else can open it.
    db.run`DELETE FROM team WHERE id IN (SELECT team_id FROM conversation WHERE athlete_id = ${id})`;
    // What others have answered is theirs, and stays.
    db.run`UPDATE comment SET parent_id = NULL WHERE parent_id IN (SELECT id FROM comment WHERE user_id = ${id})`;
    db.run`DELETE FROM user WHERE id = ${id}`;
    db.run`
      DELETE FROM circuit WHERE userId = ${SYSTEM_USER} AND is_deleted
        AND NOT EXISTS (SELECT 1 FROM workout_set WHERE circuit_id = circuit.id)`;
    db.run`
      DELETE FROM exercise WHERE userId = ${SYSTEM_USER} AND is_deleted
        AND NOT EXISTS (SELECT 1 FROM workout_set_exercise WHERE exercise_id = exercise.id)
        AND NOT EXISTS (SELECT 1 FROM saved_workout_set_exercise WHERE exercise_id = exercise.id)
        AND NOT EXISTS (SELECT 1 FROM circuit_exercise WHERE exercise_id = exercise.id)
        AND NOT EXISTS (SELECT 1 FROM working_max WHERE exercise_id = exercise.id)
        AND NOT EXISTS (SELECT 1 FROM exercise AS other WHERE other.reference_max_exercise_id = exercise.id)`;
  });
}

/**
 * What a person who deletes the account expects at once: nobody can log in, address and user name are free, and nobody
 * sees name, picture or results any more. The rest goes with `deleteOverdueAccounts`.
 */
export function closeAccount(storage: Storage, user: UserRow) {
  const { db } = storage;
  const { id } = user;
  db.update('user', id, {
    disabled_at: now(),
    // Nobody can have chosen it: user names have no hyphen.
    username: `deleted-${id}`,
    email: `deleted${id}`,
    password_hash: null,
    name_first: 'Deleted',
    name_last: 'account',
    city: '',
    country: '',
    commitment_description: '',
    date_of_birth: null,
    image: null,
    exclude_from_leaderboards: true,
    share_results: false,
  });
  db.run`UPDATE license SET status = 4 WHERE user_id = ${id}`;
  // Notifications to others name this person as the one who did something.
  db.run`DELETE FROM notification WHERE actor_id = ${id}`;
  db.run`DELETE FROM push_token WHERE user_id = ${id}`;
  db.run`DELETE FROM password_reset WHERE user_id = ${id}`;
  db.run`DELETE FROM parental_consent WHERE user_id = ${id}`;
  db.run`DELETE FROM mail WHERE user_id = ${id}`;
  db.run`DELETE FROM invitation WHERE email = ${user.email}`;
  endSessions(db, id);
  // Last: it can't be undone.
  deleteUploads(storage, db.all`SELECT file FROM upload WHERE user_id = ${id} AND file = ${user.image}`);
}

const DAY = 86_400;

/**
 * Accounts go for good 30 days after they were closed, and those of children 72 hours (new ones) or 14 days after a
 * parent's consent was asked for in vain. Whoever owns teams stays: other people train in them.
 */
export function deleteOverdueAccounts(storage: Storage) {
  const { db } = storage;
  const overdue = db.all<UserRow>`
    SELECT user.* FROM user LEFT JOIN parental_consent ON user_id = user.id
    WHERE user.id <> ${SYSTEM_USER} AND (
      disabled_at < ${now() - 30 * DAY}
      OR granted_at IS NULL AND asked_at + iif(asked_at - date_created < ${3 * DAY}, ${3 * DAY}, ${14 * DAY}) < ${now()}
    ) AND NOT EXISTS (SELECT 1 FROM team WHERE owner_id = user.id AND type <> 4)`;
  tryEach(
    overdue.filter((user) => user.disabled_at !== null || isChild(user)),
    ({ id }) => deleteAccount(storage, id),
  );
}

/**
 * What tells of people and does not go with their accounts is gone after 30 days, too: mails and pushes to others, and what an
 * app has reported before its user was signed in.
 */
export function deleteOldTraces({ db }: Pick<Storage, 'db'>) {
  const since = now() - 30 * DAY;
  db.run`DELETE FROM mail WHERE sent_at < ${since}`;
  db.run`DELETE FROM push WHERE sent_at < ${since}`;
  db.run`DELETE FROM usage_event WHERE user_id IS NULL AND created_at < ${since}`;
}
