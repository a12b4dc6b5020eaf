/*
 * Checks that setDemoPassword replaces the shared demo hash but neither a personal nor a missing
 * one.
 */
import { hashPassword, isPassword } from '../rules/passwords.ts';
import { testServer } from '../testing.ts';
import { setDemoPassword } from './people.ts';
import { addDemoWorld } from './world.ts';

test('another demo password reaches the demo accounts, but not one whose password was changed', async () => {
  const [demo, own, next] = await Promise.all(['demo', 'own', 'next'].map(hashPassword));
  const { db } = testServer((db) => {
    addDemoWorld(db, demo);
  });
  // This has to come first: it makes sam's hash unique, while kim's is still shared with other
  // demo accounts.
  db.run`UPDATE user SET password_hash = ${own} WHERE username = 'sam'`;
  setDemoPassword(db, next);
  const hashOf = (username: string) =>
    db.get<{ password_hash: string | null }>`SELECT password_hash FROM user WHERE username = ${username}`
      ?.password_hash;
  expect(await isPassword('own', hashOf('sam'))).toBe(true);
  expect(await isPassword('next', hashOf('kim'))).toBe(true);
  // Missing hashes form a group of several, too, but NULL IN (...) is never true in SQL, so the
  // update passes them by.
  expect(hashOf('teammate1')).toBeNull();
});
