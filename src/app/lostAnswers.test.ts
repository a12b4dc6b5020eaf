/** @jest-environment ./src/training/journey/environment.ts */
import { submitParentEmail } from '@/account/api';
import { requestResetPasswordEmail } from '@/account/passwords/api';
import { createAccount } from '@/account/signUp/createAccount';
import { agreeToTermsOfUseOrRequestConsent } from '@/account/terms/api';
import { getToday } from '@/common/weeks';
import { forgotPassword, sendFeedback } from '@/core/server/api';
import { type Answer, ask } from '@/core/server/ask';
import { signIn } from '@/core/user/authStore';
import type { UserState } from '@/core/user/user';
import { type BlockResult, toggleLike, updateProfile, validateProfile } from '@/leaderboard/api';
import { performExerciseSwap } from '@/logging/api';
import { setNotificationSetting } from '@/notifications/api';
import {
  createTeam,
  getAccessViaEmail,
  joinTeam,
  removeProgramInstance,
  sendTeamInvitations,
} from '@/teams/api';
import type { ProgramWorkoutPayload } from '@/training/api';
import type { Server } from '@/training/journey/server';

/**
 * Comes from the jest environment named at the top, not from an import.
 */
declare const server: Server;

jest.mock('@/core/logger');

const today = getToday();
/**
 * Takes the data without looking at the error, so a failed read shows up only where its result is
 * used.
 */
const read = async <Data>(path: string) => (await ask<Data>(path)).data as Data;

test('what the server has done counts as done, and is done once, though the first answer was lost', async () => {
  // Raised by attempt and lowered by the next request, whichever that is.
  let losesNext = false;
  globalThis.fetch = async (address, { method = 'GET', headers = {}, body } = {}) => {
    // Taken and lowered before anything is awaited, so exactly one request loses its answer and a
    // repeat of it gets through.
    const isLost = losesNext;
    losesNext = false;
    const { pathname, search } = new URL(String(address));
    // The server handles the request in full even when its answer is about to be lost. That is the
    // hard case: the change is made, but the app cannot know it.
    const { status, text } = await server.call({
      method,
      path: pathname + search,
      headers: headers as Record<string, string>,
      body: body as string,
      time: Date.now(),
    });
    if (isLost) throw new TypeError('Failed to fetch');
    return new Response(text, { status });
  };
  // Collects failures by name, so that one run tells all of them instead of stopping at the first.
  const notDone: string[] = [];
  async function attempt<Data>(what: string, call: () => Promise<Answer<Data>>) {
    // If a call makes several requests, only the first loses its answer.
    losesNext = true;
    const { data, error } = await call();
    if (error) notDone.push(what);
    return data;
  }

  const { session: coach, athlete } = server.join(false, today);
  signIn(athlete);
  const { email = '', username = '' } = await read<UserState>(`v5/users/${athlete.id}`);
  const range = `startDate=${today}&endDate=${today}`;
  const [session] = await read<ProgramWorkoutPayload[]>(`3.0/athlete/programworkout/range?${range}`);
  // Relies on today's session having at least three blocks, in this order.
  const [block, superset, scored] = session.summarizedSavedWorkout.saved_workout.workoutSets;
  // Gives the third block a result, so that the leaderboard has an entry to like.
  await ask(`1.0/athlete/savedworkoutset/${scored.id}`, { method: 'PUT', body: { test_data_1: 100 } });
  const [replaced, chosen] = [block.workoutSetExercises[0], superset.workoutSetExercises[1]];
  const profile = { date_of_birth: '1990-01-01', weight_lbs: 180, gender: 1 };

  await attempt('swap', () => performExerciseSwap(replaced.id, chosen.exercise_id));
  // toggleLike resolves to an error or to nothing, so its result is put into the form that attempt
  // expects. Being a toggle, it would undo itself if a repeat were carried out again.
  await attempt('like', async () => {
    const board = { programWorkoutId: session.id, teamId: null, gender: 0 };
    const error = await toggleLike(board, { sws_id: scored.id } as BlockResult);
    return error ? { error } : { data: {} };
  });
  await attempt('profile', () => updateProfile(athlete.id, profile));
  await attempt('verification', () => validateProfile(athlete.id));
  await attempt('terms', () => agreeToTermsOfUseOrRequestConsent({ isMinor: false }));
  await attempt('setting', () => setNotificationSetting('reply_push', false));
  await attempt('feedback', () => sendFeedback('Good'));
  await attempt('program', () => removeProgramInstance(1));
  await attempt('new password', () => forgotPassword(username));
  await attempt('forgotten password', () => requestResetPasswordEmail(email));

  // From here the requests are the coach's, until the athlete signs in again to accept the
  // invitation.
  signIn(coach);
  const team = await attempt('team', () => createTeam('Throwers'));
  // The fallback to 0 lets the test run on if the team failed, so that the list of failures gets
  // complete.
  const invitation = { teamId: team?.id ?? 0, teamType: 0, orgId: null, emails: [email], message: '' };
  await attempt('invitation', () => sendTeamInvitations(invitation));
  const teams = await read<{ title: string }[]>('1.0/coach/teams');
  signIn(athlete);
  // The access code is looked up by email, so joining depends on the invitation having worked.
  const { data: access } = await getAccessViaEmail(email);
  await attempt('joining', () => joinTeam(access?.access_code ?? '', access?.team_id ?? 0));

  const child = { full_name: 'Kim Lee', email: 'kim@example.com', password: 'long enough' };
  // Born today, the new user is a minor, which leads on to the parent's consent.
  const account = await attempt('account', () => createAccount({ ...child, date_of_birth: today }));
  if (account) signIn(account);
  await attempt('consent', () => submitParentEmail('parent@example.com'));

  expect(notDone).toEqual([]);
  // A repeated creation would leave two teams of this title.
  expect(teams.filter(({ title }) => title === 'Throwers')).toHaveLength(1);
  // Asks the server directly, past the replaced fetch, so no answer can be lost here.
  const { text } = await server.call({
    method: 'GET',
    path: '/panel/state',
    headers: { host: 'localhost' },
    time: Date.now(),
  });
  const { mails } = JSON.parse(text) as { mails: { to: string }[] };
  // The parent's mail was asked for last and stands first. A mail sent twice would make the list
  // longer and fail the test.
  expect(mails.map(({ to }) => to)).toEqual(['parent@example.com', email, email]);
  signIn(athlete);
  const { leaderboardData } = await read<{ leaderboardData: Record<string, BlockResult[]> }>(
    `3.0/athlete/leaderboard/${session.id}`,
  );
  // Matches only a single result with one like; a like carried out twice would have been taken
  // back.
  expect(Object.values(leaderboardData)[0]).toMatchObject([{ like_count: 1 }]);
});
