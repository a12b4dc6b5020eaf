import type { MembershipRecord } from '@/core/user';

export const ACTIONS = {
  TEAM_PROGRAM_LIST_UPDATED: 'team-program-list-updated',
  USER_LICENSES_LOADED: 'user-licenses-loaded',
} as const;

/** Where a program stands on the own calendar; `id` 0 until the server knows it. */
export type CalendarInstanceEntry = { id: number; start_date: string | null };

/** A team or program that the user belongs to. */
export type SubscriptionEntry = MembershipRecord & { calendarInstances?: CalendarInstanceEntry[] };

export type UserLicenseRecord = { id: number; team_id: number };

type Action = {
  type: typeof ACTIONS.TEAM_PROGRAM_LIST_UPDATED;
  teamProgramList: (Omit<SubscriptionEntry, 'id'> & { id?: number })[];
};

const noProgramming: SubscriptionEntry[] = [];

/** The teams, then the programs. Programs come without an `id` of their own. */
export function userProgramming(state = noProgramming, action: Action): SubscriptionEntry[] {
  if (action.type !== ACTIONS.TEAM_PROGRAM_LIST_UPDATED) return state;
  return action.teamProgramList.map((entry) => ({ ...entry, id: entry.id ?? entry.teamId ?? 0 }));
}

const noLicenses: Record<number, UserLicenseRecord> = {};

/** Team id → the membership that leaving the team ends. */
export function userLicenseLookup(state = noLicenses): Record<number, UserLicenseRecord> {
  return state;
}

export const refreshTeamAndProgramList = (teamProgramList: Action['teamProgramList'] = []) => ({
  type: ACTIONS.TEAM_PROGRAM_LIST_UPDATED,
  teamProgramList,
});
