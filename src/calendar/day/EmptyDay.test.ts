/*
 * Checks who gets the calendar's welcome: the start must lie within the last week and there must
 * be no team.
 */
import dayjs from 'dayjs';
import { isNewWithoutTeam } from './EmptyDay';

/**
 * Counted back from now, so the cases on either side of the seven-day limit hold whenever the
 * tests run.
 */
const daysAgo = (days: number) => dayjs().subtract(days, 'day').toISOString();
const team = { id: 1, type: 0, title: 'Varsity' };

test.each([
  ['began six days ago', daysAgo(6), [], true],
  ['began eight days ago', daysAgo(8), [], false],
  ['has a team', daysAgo(1), [team], false],
  ['never began', null, [], false],
])('the calendar welcomes a user who %s: %s, %j', (_, startedAt, teams, expected) => {
  const onboarding = { mobile_app_onboarding_flow_started_at: startedAt };
  expect(isNewWithoutTeam({ teams, track_athlete_onboarding: onboarding })).toBe(expected);
});
