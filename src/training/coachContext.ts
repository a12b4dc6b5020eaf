import type { RootState } from '@/app/store';
import Provider from './Provider';

/** Whose calendar is shown. */
export const CONTEXT_TYPES = { USER: 0, ATHLETE: 1, TEAM: 2 } as const;

/** `teamId` is the calendar; of an athlete the one that the coach shares with them. */
export type TrainingContext =
  | { type: typeof CONTEXT_TYPES.USER; id: null; teamId?: undefined }
  | { type: typeof CONTEXT_TYPES.ATHLETE; id: number; teamId?: number }
  | { type: typeof CONTEXT_TYPES.TEAM; id: number; teamId: number };

export const USER_CONTEXT: TrainingContext = { type: CONTEXT_TYPES.USER, id: null };

export const ACTIONS = {
  TEAM_CONTEXT_SET: 'coach-team-context-set',
  ATHLETE_CONTEXT_SET: 'coach-athlete-context-set',
  UNSET_CONTEXT: 'coach-unset-context',
} as const;

type Action =
  | { type: typeof ACTIONS.TEAM_CONTEXT_SET; id: number }
  | { type: typeof ACTIONS.ATHLETE_CONTEXT_SET; id: number; teamId?: number }
  | { type: typeof ACTIONS.UNSET_CONTEXT };

/** The calendar that is open: ids alone. What they are called is in the coach's lists (`teams/coached.ts`). */
export function coachContext(state: TrainingContext = USER_CONTEXT, action: Action): TrainingContext {
  switch (action.type) {
    case ACTIONS.TEAM_CONTEXT_SET:
      return { type: CONTEXT_TYPES.TEAM, id: action.id, teamId: action.id };
    case ACTIONS.ATHLETE_CONTEXT_SET:
      return { type: CONTEXT_TYPES.ATHLETE, id: action.id, teamId: action.teamId };
    case ACTIONS.UNSET_CONTEXT:
      return USER_CONTEXT;
    default:
      return state;
  }
}

/** The athlete whose calendar a coach has open. */
export const selectViewedAthleteId = ({ coachContext: { type, id } }: Pick<RootState, 'coachContext'>) =>
  type === CONTEXT_TYPES.ATHLETE ? id : undefined;

export const selectIsOwnCalendar = ({ coachContext }: Pick<RootState, 'coachContext'>) =>
  coachContext.type === CONTEXT_TYPES.USER;

export function setAthleteContext(id: number, teamId?: number) {
  Provider.getInstance().setAthleteContext(id);
  return { type: ACTIONS.ATHLETE_CONTEXT_SET, id, teamId };
}

export function setTeamContext(id: number) {
  Provider.getInstance().setTeamContext(id);
  return { type: ACTIONS.TEAM_CONTEXT_SET, id };
}

export function unsetContext() {
  Provider.getInstance().setUserContext(null);
  return { type: ACTIONS.UNSET_CONTEXT };
}
