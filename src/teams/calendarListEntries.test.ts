/*
 * Checks how open invitations merge with the coach's team list: which rows remain, under which
 * titles, and on which calendar each invitation's plan lands.
 */
import type { InviteEntry } from '@/training/api';
import { calendarOfInvite, getCalendarListEntries, listEachCalendarOnce } from './calendarListEntries';

const varsity = { id: 12, title: 'Varsity', logo: null };
const peak = { id: 61, title: 'Peak', logo: null };
const invite = (id: number, teamId: number, team: InviteEntry['team']): InviteEntry => ({
  id,
  email: `guest${id}@example.com`,
  imageProfile: null,
  teamId,
  team,
});
const alone = invite(1, 90, null);

test('whoever plans for somebody invited to a team sees that it is the team’s calendar, and has it once', () => {
  const invites = [alone, invite(2, 12, varsity), invite(3, 61, peak), invite(4, 61, peak)];
  const all = getCalendarListEntries({ teams: [varsity], athletes: [], invites }, { id: 5 });
  expect(all.invites).toHaveLength(4);

  // Invitations 2 to 4 carry a team, so only `alone` keeps a row. Team 61 arrives twice and team
  // 12 also through `teams`, but rows keyed by id leave one of each, sorted by title.
  const once = listEachCalendarOnce(all);
  expect(once.invites.map(({ title }) => title)).toEqual([alone.email]);
  expect(once.teams.map(({ title }) => title)).toEqual(['Peak', 'Varsity']);

  expect(invites.map((each) => calendarOfInvite(each).title)).toEqual([
    alone.email,
    'Varsity',
    'Peak',
    'Peak',
  ]);
});
