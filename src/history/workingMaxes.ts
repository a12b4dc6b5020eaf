import type { WorkingMaxRecord } from './api';

export const ACTIONS = { WORKING_MAXES_LOADED: 'working-maxes-loaded' } as const;

type Action = { type: typeof ACTIONS.WORKING_MAXES_LOADED; workingMaxes: WorkingMaxRecord[] };

const initial: WorkingMaxRecord[] = [];

export function workingMaxes(state = initial, action: Action): WorkingMaxRecord[] {
  switch (action.type) {
    case ACTIONS.WORKING_MAXES_LOADED:
      return action.workingMaxes;
    default:
      return state;
  }
}

export const workingMaxesLoaded = (list: WorkingMaxRecord[]) => ({
  type: ACTIONS.WORKING_MAXES_LOADED,
  workingMaxes: list,
});
