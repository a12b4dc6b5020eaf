/*
 * Checks that the coach lists are limited to the caller's own organisation, by building two gyms
 * alike and reading the lists as a coach and as an athlete.
 */
import { createAccount } from '../rules/accounts.ts';
import { found } from '../rules/errors.ts';
import type { TeamRow } from '../tables.ts';
import { testServer } from '../testing.ts';

const { db, as } = testServer();

const person = (name: string) =>
  createAccount(db, { username: name, email: `${name}@example.com`, name_first: name });

test('a coach’s lists hold the people and teams of the own organisation, an athlete’s nothing', async () => {
  const [coach, otherCoach, ana, ben] = ['coach', 'other', 'ana', 'ben'].map(person);
  // Both gyms get the same name and team title, so an entry from the wrong one shows only by its
  // id.
  const [own, other] = [coach, otherCoach].map((user_id) => {
    const organisation_id = db.insert('organisation', { name: 'Gym' });
    db.run`INSERT INTO organisation_coach (organisation_id, user_id) VALUES (${organisation_id}, ${user_id})`;
    return db.insert('team', { type: 0, title: 'Varsity', organisation_id, owner_id: user_id });
  });
  db.insert('license', { user_id: ana, team_id: own, joined_on: '2026-01-01' });
  db.insert('license', { user_id: ben, team_id: other, joined_on: '2026-01-01' });
  // The loop returned just the team ids, so the organisation is read back from the team.
  const { organisation_id } = found(db.get<TeamRow>`SELECT * FROM team WHERE id = ${own}`);
  // An invitation to a team of type 6 is listed with team null, while the one to the type 0 team
  // carries the team's description.
  const ofInvited = db.insert('team', { type: 6, organisation_id, owner_id: coach });
  db.insert('invitation', { email: 'guest@example.com', team_id: own });
  db.insert('invitation', { email: 'invited@example.com', team_id: ofInvited });

  const listsOf = (user: number) =>
    Promise.all(
      ['1.0/coach/teams', 'v5/athletes', 'v5/athletes/invites'].map(
        async (path) => (await as(user).get(path)).body,
      ),
    );
  expect(await listsOf(coach)).toEqual([
    [expect.objectContaining({ id: own })],
    [expect.objectContaining({ id: ana, fullName: 'ana' })],
    [
      // What is planned there is for the whole team.
      expect.objectContaining({
        email: 'guest@example.com',
        teamId: own,
        team: { id: own, title: 'Varsity', logo: '' },
      }),
      expect.objectContaining({ email: 'invited@example.com', teamId: ofInvited, team: null }),
    ],
  ]);
  // An athlete without a coach's role gets empty lists rather than a refusal.
  expect(await listsOf(ana)).toEqual([[], [], []]);
});
