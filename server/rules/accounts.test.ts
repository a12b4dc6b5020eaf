import { addDemoWorld } from '../demo/world.ts';
import { testServer } from '../testing.ts';
import { createAccount, deleteOverdueAccounts } from './accounts.ts';
import { now } from './dates.ts';

const DAY = 86_400;

afterEach(() => jest.restoreAllMocks());

test('accounts go when they are overdue, with all that was theirs, but not a coach whose teams train on', () => {
  const { db } = testServer((db) => {
    addDemoWorld(db, '');
  });
  const start = now();
  const leftAfter = (days: number) => {
    jest.spyOn(Date, 'now').mockReturnValue((start + days * DAY) * 1000);
    deleteOverdueAccounts(db);
    expect(db.all`PRAGMA foreign_key_check`).toEqual([]);
    return db.all<{ username: string }>`SELECT username FROM user ORDER BY username`.map(
      ({ username }) => username,
    );
  };
  const everybody = leftAfter(0);
  const without = (...gone: string[]) => everybody.filter((name) => !gone.includes(name));
  expect(everybody).toContain('minor');
  expect(leftAfter(4)).toEqual(without('minor'));
  expect(leftAfter(13)).toEqual(without('minor', 'teen'));

  createAccount(db, { username: 'late', email: 'late@example.com' });
  db.run`UPDATE user SET disabled_at = ${start} WHERE username <> 'late'`;
  expect(leftAfter(31)).toEqual(['coach', 'late', 'system']);
});
