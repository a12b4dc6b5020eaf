/*
 * Remembers per user whether feed cards open expanded, as a list of user ids. A switch goes
 * through setExpandAll, which adds the current user's id to an action; the reducer then adds or
 * removes that id, and selectIsExpanded looks for it. Several users can thus share one store
 * without changing each other's choice.
 */
import type { AppDispatch, RootState } from '@/app/store';

export const ACTIONS = {
  EXPAND_ALL_BY_DEFAULT: 'expand-all',
  COLLAPSE_ALL_BY_DEFAULT: 'collapse-all',
} as const;

type Action = { type: (typeof ACTIONS)[keyof typeof ACTIONS]; userId: number };

/**
 * The coaches whose feed opens its cards expanded. `expandedFor` is missing on devices that still hold an older form of it.
 */
type Activity = { expandedFor?: number[] };

export function activityReducer(state: Activity = {}, { type, userId }: Action): Activity {
  const { expandedFor = [] } = state;
  switch (type) {
    case ACTIONS.EXPAND_ALL_BY_DEFAULT:
      // Adds without looking for the id first. A repeated id does no harm, since collapsing
      // filters out every copy: [7, 9, 7] without 7 becomes [9].
      return { expandedFor: [...expandedFor, userId] };
    case ACTIONS.COLLAPSE_ALL_BY_DEFAULT:
      return { expandedFor: expandedFor.filter((id) => id !== userId) };
    default:
      return state;
  }
}

/**
 * `=== true` turns the undefined of a missing list into false, so the result is a boolean.
 */
export const selectIsExpanded = ({ activity, user }: RootState) =>
  user.id !== undefined && activity.expandedFor?.includes(user.id) === true;

/**
 * Without a user id nothing is dispatched, so the list holds no undefined.
 */
export const setExpandAll = (isExpanded: boolean) => (dispatch: AppDispatch, getState: () => RootState) => {
  const type = isExpanded ? ACTIONS.EXPAND_ALL_BY_DEFAULT : ACTIONS.COLLAPSE_ALL_BY_DEFAULT;
  const userId = getState().user.id;
  if (userId !== undefined) dispatch({ type, userId });
};
