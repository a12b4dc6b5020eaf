import type { AppDispatch } from '@/app/store';
import { getMobileUser } from '@/core/api';
import { isGood } from '@/core/client';
import { type MembershipRecord, ACTIONS as USER_ACTIONS } from '@/core/user';
import { getAllUserLicenses, getUserProgramsAndInstances } from './api';

export const ACTIONS = {
  TEAM_PROGRAM_LIST_UPDATED: 'team-program-list-updated',
  FETCHED_USER_LICENSES: 'fetched-user-licenses',
} as const;

/** Where a program stands on the own calendar; `id` 0 until the server knows it. */
export type CalendarInstanceEntry = { id: number; start_date: string | null };

/** A team or program that the user belongs to. */
export type SubscriptionEntry = MembershipRecord & { calendarInstances?: CalendarInstanceEntry[] };

export type UserLicenseRecord = { id: number; team_id: number };

type TeamProgramList = (Omit<SubscriptionEntry, 'id'> & { id?: number })[];
type LicenseLookup = Record<number, UserLicenseRecord>;

type Action =
  | { type: typeof ACTIONS.TEAM_PROGRAM_LIST_UPDATED; teamProgramList: TeamProgramList }
  | { type: typeof ACTIONS.FETCHED_USER_LICENSES; licenseLookUp: LicenseLookup };

const noProgramming: SubscriptionEntry[] = [];

/** The teams, then the programs. Programs come without an `id` of their own. */
export function userProgramming(state = noProgramming, action: Action): SubscriptionEntry[] {
  if (action.type !== ACTIONS.TEAM_PROGRAM_LIST_UPDATED) return state;
  return action.teamProgramList.map((entry) => ({ ...entry, id: entry.id ?? entry.teamId ?? 0 }));
}

const noLicenses: LicenseLookup = {};

/** Team id → the membership that leaving the team ends. */
export function userLicenseLookup(state = noLicenses, action: Action): LicenseLookup {
  return action.type === ACTIONS.FETCHED_USER_LICENSES ? action.licenseLookUp : state;
}

export const refreshTeamAndProgramList = (teamProgramList: TeamProgramList = []) => ({
  type: ACTIONS.TEAM_PROGRAM_LIST_UPDATED,
  teamProgramList,
});

/** Asks for the user's teams and programs again. Without an answer they stay as they are stored. */
export const fetchNewTeamAndProgramList = () => async (dispatch: AppDispatch) => {
  const user = await getMobileUser().catch(() => undefined);
  const { data: programs } = await getUserProgramsAndInstances();
  if (!isGood(user) || !programs) return;
  dispatch({ type: USER_ACTIONS.BULK_UPDATE_PROFILE, user: { teams: user.teams, programs: user.programs } });
  dispatch(refreshTeamAndProgramList([...user.teams, ...programs]));
};

export const getAllUserLicensesActionCreator = () => async (dispatch: AppDispatch) => {
  const { data } = await getAllUserLicenses();
  if (!data) return;
  const { team, teamShare, coach, org, unlicensed } = data.licenses;
  const licenseLookUp: LicenseLookup = {};
  // A team may be in several lists: the later one wins, field by field.
  for (const license of [team, teamShare, coach, org, unlicensed].flat()) {
    licenseLookUp[license.team_id] = { ...licenseLookUp[license.team_id], ...license };
  }
  dispatch({ type: ACTIONS.FETCHED_USER_LICENSES, licenseLookUp });
};
