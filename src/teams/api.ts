import { getMobileUser } from '@/core/server/api';
import { type Answer, ask, askAgain, type Failure, judge, noAnswer } from '@/core/server/ask';
import { callServer, HTTP_STATUS, isGood, type Refusal } from '@/core/server/client';
import { keepAnswer } from '@/core/server/keepAnswer';
import { serverData, serverDataStore } from '@/core/server/serverData';
import type { MembershipRecord } from '@/core/user/user';

/** Where a program stands on the own calendar; `id` 0 until the server knows it. */
export type CalendarInstanceEntry = { id: number; start_date: string | null };

/** A team or program that the user belongs to. */
export type SubscriptionEntry = MembershipRecord & { calendarInstances?: CalendarInstanceEntry[] };

export type UserLicenseRecord = { id: number; team_id: number };

export type CalendarTeam = { id: number; title: string; logo: string | null };

/** The calendar that a coach and an athlete share; for the user's own id the personal calendar. */
export const getTeamForAthlete = (athleteId: number) =>
  ask<CalendarTeam>(`v5/calendars/athletes/${athleteId}/coachAthleteTeam`);

/** Programs come without an `id` of their own. */
export type ProgramEntry = Omit<SubscriptionEntry, 'id'> & { teamId: number };

/** What somebody with a code or an invitation is told of the team and its coach. */
export type TeamAccess = {
  team_id: number;
  /** 1: the caller belongs to the team already. */
  is_subscribed: 0 | 1;
  /** 1: the coach has withdrawn the code. */
  deleted: 1 | null;
  access_code: string;
  team_title: string | null;
  coach_name_first: string;
  coach_name_last: string;
  coach_image_profile: string;
  /** The coach's id. */
  user_id: number;
  program_id: number | null;
  /** One of `MEMBERSHIP_KINDS`. */
  program_type: number;
};

export type OrganisationEntry = { id: number; name: string; logo?: string };

/** A logged session in the coach's feed. The card loads it by itself. */
export type ActivityEntry = {
  programWorkoutId: number;
  athleteId: number;
  sessionId: number;
  teamId: number;
  /** The day on which it stands. */
  date: string;
  /**
   * The card's place in the feed. The next page is asked for from there, so that sessions that come or move meanwhile shift
   * nothing.
   */
  key: string;
};

export type ActivityReply = { pageSize: number; activity: ActivityEntry[] };

type LicenseKind = 'team' | 'teamShare' | 'coach' | 'org' | 'unlicensed';

export const getUserProgramsAndInstances = () => ask<ProgramEntry[]>('1.0/athlete/programming/programs');

/** Puts a program on the own calendar from a day on, or moves the placement with the given id. */
export const placeProgramOnCalendar = (teamId: number, startDate: string, instanceId = 0) =>
  askAgain<CalendarInstanceEntry>(
    `1.0/athlete/programming/updatePersonalCalendar/${teamId}/${startDate}/${instanceId}`,
    { method: 'PUT', creates: instanceId === 0 },
  );

export const getAllUserLicenses = () =>
  ask<{ licenses: Record<LicenseKind, UserLicenseRecord[]> }>('1.0/athlete/userlicense');

async function getMemberships(): Promise<Answer<SubscriptionEntry[]>> {
  const [user, programs] = await Promise.all([getMobileUser(), getUserProgramsAndInstances()]);
  const error = user.error ?? programs.error;
  if (error) return { error };
  const entries = (programs.data ?? []).map((program) => ({ ...program, id: program.teamId }));
  return { data: [...(user.data?.teams ?? []), ...entries] };
}

const memberships = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    /** The user's teams, then the programs. */
    memberships: query<SubscriptionEntry[], void>({
      queryFn: getMemberships,
      providesTags: ['Memberships'],
      onQueryStarted: keepAnswer('memberships'),
    }),
  }),
});

export const { useMembershipsQuery } = memberships;

export const askForMemberships = () =>
  serverDataStore.dispatch(memberships.endpoints.memberships.initiate(undefined, { subscribe: false }));

/** Shows at once where the server has put a program. */
export const showPlacement = (teamId: number, instanceId: number, placement: CalendarInstanceEntry) =>
  serverDataStore.dispatch(
    memberships.util.updateQueryData('memberships', undefined, (entries) => {
      const program = entries.find(({ id }) => id === teamId);
      if (!program) return;
      const others = program.calendarInstances?.filter(({ id }) => id !== instanceId && id !== placement.id);
      program.calendarInstances = [...(others ?? []), placement];
    }),
  );

/** What the server answers where no team has the code, or nobody has invited the person. */
type NoAccess = { [Field in keyof TeamAccess]?: undefined };

const joining = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    /** The team and the coach behind a code. */
    teamAccess: query<TeamAccess | NoAccess, string>({
      query: (code) => ({ path: 'v5/teamAccess/code', method: 'POST', body: { code } }),
    }),
  }),
});

export const { useTeamAccessQuery } = joining;

/** Looks a code up anew. The screens that come next find the answer there. */
export async function getAccessViaCode(code: string): Promise<Answer<TeamAccess | NoAccess>> {
  const { data, error } = await serverDataStore.dispatch(
    joining.endpoints.teamAccess.initiate(code, { forceRefetch: true, subscribe: false }),
  );
  return data ? { data } : { error: error as Failure };
}

/** The newest open invitation of the signed-in person, whose address it has to be. */
export const getAccessViaEmail = (email: string) =>
  ask<TeamAccess | NoAccess>('v5/teamAccess/email', { method: 'POST', body: { email } });

/**
 * The calendar that the person has joined. It may differ from the one asked for: an invitation can lead to a calendar that
 * coach and athlete share already. Not every server sends it: then it is the one that was asked for.
 */
export type JoinReply = { team_id?: number };

export const joinTeam = (code: string, id: number) =>
  askAgain<JoinReply>('1.0/user/payment/code', {
    method: 'POST',
    body: { code, id, type: 'team', forCoaching: false },
  });

/**
 * Ends a membership. When it belongs to a bundle the server refuses with a plain text in place of a record, so the reply is
 * judged here and not by `ask`.
 */
export async function cancelLicense(id: number): Promise<Answer<object>> {
  const path = `v5/userLicenses/${id}/cancelLicense`;
  try {
    const reply = await callServer<object>(path, { method: 'POST' });
    if (!reply) return { error: { reason: 'signedOut' } };
    if (isGood(reply)) return { data: reply };
    const { errorText = '' } = reply as Refusal;
    return {
      error: errorText.includes('bundled subscription')
        ? { reason: 'refused', status: HTTP_STATUS.CONFLICT, message: errorText }
        : judge(reply as Refusal),
    };
  } catch (error) {
    return { error: noAnswer(path, error) };
  }
}

export const removeProgramInstance = (instanceId: number) =>
  askAgain(`1.0/athlete/programming/removeProgramFromPersonalCalendar/${instanceId}`, { method: 'POST' });

/** Whose sessions the feed shows: of teams, of people, or of those who are new. */
export type Audience =
  { of: 'teams'; teamIds?: number[] } | { of: 'athletes'; athleteIds: number[] } | { of: 'newAthletes' };

type FeedPage = { page: number; after?: string };

/** Without a `date` the most recent sessions of any day. */
export type FeedFilter = { audience: Audience; date?: string };

function feedPath({ audience, date }: FeedFilter, { page, after }: FeedPage) {
  const query = [
    date && `date=${date}`,
    'teamIds' in audience && audience.teamIds && `teamIds=${audience.teamIds.join()}`,
    'athleteIds' in audience && `athleteIds=${audience.athleteIds.join()}`,
    after && `after=${after}`,
  ].filter(Boolean);
  return `v5/coaches/activity/${audience.of}/${page}?${query.join('&')}`;
}

export const { useActivityInfiniteQuery } = serverData.injectEndpoints({
  endpoints: ({ infiniteQuery }) => ({
    /** What athletes have logged, the newest first. */
    activity: infiniteQuery<ActivityReply, FeedFilter, FeedPage>({
      query: ({ queryArg, pageParam }) => ({ path: feedPath(queryArg, pageParam) }),
      infiniteQueryOptions: {
        initialPageParam: { page: 1 },
        // Each page begins behind the last card of the one before, so that sessions logged meanwhile move none of the cards.
        getNextPageParam: ({ activity, pageSize }, _pages, { page }) =>
          activity.length < pageSize ? undefined : { page: page + 1, after: activity.at(-1)?.key },
        refetchCachedPages: false,
      },
    }),
  }),
});

/** A new team with a code of its own. The coach belongs to it. */
export const createTeam = (title: string) =>
  askAgain<CalendarTeam>('1.0/coach/team/createWithTitleAndCode', {
    method: 'POST',
    body: { title },
    creates: true,
  });

export const { useOrganisationsQuery } = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    /** The organisations in which the user coaches. */
    organisations: query<OrganisationEntry[], void>({ query: () => ({ path: 'v5/coaches/orgs' }) }),
  }),
});

/** Takes the addresses out of a typed text, or says what is wrong with them. */
export const validateEmails = (emails: string) =>
  ask<string[]>('v5/emails/validate', { method: 'POST', body: { emails } });

export type Invitation = {
  teamType: number;
  teamId: number | null;
  orgId: number | null;
  emails: string[];
  message: string;
};

const invite = (path: string) => (invitation: Invitation) =>
  askAgain<{ notSent: string[] }>(path, { method: 'POST', body: invitation, creates: true });

export const sendOneToOneInvitations = invite('v5/athletes/inviteToOrg');
export const sendTeamInvitations = invite('v5/athletes/inviteToTeam');
