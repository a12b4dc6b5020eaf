import { combineReducers } from '@reduxjs/toolkit';
import type { AppDispatch } from '@/app/store';
import type { Answer } from '@/core/ask';
import {
  type AthleteEntry,
  getOrgAthletes,
  getOrgInvites,
  getTeams,
  type InviteEntry,
  type TeamEntry,
} from './api';
import Provider from './Provider';

/** Whose calendar is shown. */
export const CONTEXT_TYPES = { USER: 0, ATHLETE: 1, TEAM: 2 } as const;

/** The athlete that the coach picked, with the calendar team that the picker added. */
export type ContextAthlete = AthleteEntry & { team?: { id: number; title?: string; logo?: string | null } };

export type TrainingContext = { readonly: boolean } & (
  | { type: typeof CONTEXT_TYPES.USER; id: null; athlete?: undefined; team?: undefined }
  | { type: typeof CONTEXT_TYPES.ATHLETE; id: number; athlete: ContextAthlete; team?: undefined }
  | { type: typeof CONTEXT_TYPES.TEAM; id: number; team: TeamEntry; athlete?: undefined }
);

export const USER_CONTEXT: TrainingContext = { type: CONTEXT_TYPES.USER, readonly: false, id: null };

export const ACTIONS = {
  TEAMS_LOAD: 'coach-teams-list-load',
  ATHLETES_LOAD: 'coach-athletes-list-load',
  INVITES_LOAD: 'coach-invites-list-load',
  TEAM_CONTEXT_SET: 'coach-team-context-set',
  ATHLETE_CONTEXT_SET: 'coach-athlete-context-set',
  UNSET_CONTEXT: 'coach-unset-context',
  START_LOADING_CONTEXT_DATA: 'start-loading-context-data',
  END_LOADING_CONTEXT_DATA: 'end-loading-context-data',
} as const;

type Action =
  | { type: typeof ACTIONS.TEAMS_LOAD; teams: TeamEntry[] }
  | { type: typeof ACTIONS.ATHLETES_LOAD; athletes: AthleteEntry[] }
  | { type: typeof ACTIONS.INVITES_LOAD; invites: InviteEntry[] }
  | { type: typeof ACTIONS.TEAM_CONTEXT_SET; id: number; team: TeamEntry }
  | { type: typeof ACTIONS.ATHLETE_CONTEXT_SET; id: number; athlete: ContextAthlete; readonly: boolean }
  | { type: typeof ACTIONS.UNSET_CONTEXT }
  | { type: typeof ACTIONS.START_LOADING_CONTEXT_DATA }
  | { type: typeof ACTIONS.END_LOADING_CONTEXT_DATA };

function teams(state: TeamEntry[] = [], action: Action): TeamEntry[] {
  if (action.type === ACTIONS.TEAMS_LOAD) return action.teams;
  return state;
}

function athletes(state: AthleteEntry[] = [], action: Action): AthleteEntry[] {
  if (action.type === ACTIONS.ATHLETES_LOAD) return action.athletes;
  return state;
}

function invites(state: InviteEntry[] = [], action: Action): InviteEntry[] {
  if (action.type === ACTIONS.INVITES_LOAD) return action.invites;
  return state;
}

function context(state: TrainingContext = USER_CONTEXT, action: Action): TrainingContext {
  switch (action.type) {
    case ACTIONS.TEAM_CONTEXT_SET:
      return { type: CONTEXT_TYPES.TEAM, readonly: false, id: action.id, team: action.team };
    case ACTIONS.ATHLETE_CONTEXT_SET: {
      const { id, readonly, athlete } = action;
      return { type: CONTEXT_TYPES.ATHLETE, readonly, id, athlete };
    }
    case ACTIONS.UNSET_CONTEXT:
      return USER_CONTEXT;
    default:
      return state;
  }
}

function loadingContextData(state = false, action: Action): boolean {
  if (action.type === ACTIONS.START_LOADING_CONTEXT_DATA) return true;
  return action.type === ACTIONS.END_LOADING_CONTEXT_DATA ? false : state;
}

/** The calendar that is shown, and the coach's lists to choose another from. */
export const coachContext = combineReducers({ teams, athletes, context, invites, loadingContextData });

export type CoachContextState = ReturnType<typeof coachContext>;

/** Keeps the list it has when the server answers with an error. */
const loadList =
  <T>(load: () => Promise<Answer<T[]>>, action: (list: T[]) => Action) =>
  () =>
  async (dispatch: AppDispatch) => {
    const { data } = await load();
    if (data) dispatch(action(data));
  };

export const loadTeams = loadList(getTeams, (teams) => ({ type: ACTIONS.TEAMS_LOAD, teams }));
export const loadInvites = loadList(getOrgInvites, (invites) => ({ type: ACTIONS.INVITES_LOAD, invites }));
export const loadAthletes = loadList(getOrgAthletes, (athletes) => ({
  type: ACTIONS.ATHLETES_LOAD,
  athletes,
}));

export function setAthleteContext(id: number, athlete: ContextAthlete, readonly = false) {
  Provider.getInstance().setAthleteContext(id, readonly);
  return { type: ACTIONS.ATHLETE_CONTEXT_SET, id, athlete, readonly };
}

export const setTeamContext = (id: number, team: TeamEntry) => ({
  type: ACTIONS.TEAM_CONTEXT_SET,
  id,
  team,
});

export function unsetContext() {
  Provider.getInstance().setUserContext(null);
  return { type: ACTIONS.UNSET_CONTEXT };
}

export const setLoadingContextData = (isLoading: boolean) => ({
  type: isLoading ? ACTIONS.START_LOADING_CONTEXT_DATA : ACTIONS.END_LOADING_CONTEXT_DATA,
});
