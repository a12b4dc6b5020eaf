import type { AppDispatch, RootState } from '@/app/store';

export const ACTIONS = {
  EXPAND_ALL_BY_DEFAULT: 'expand-all',
  COLLAPSE_ALL_BY_DEFAULT: 'collapse-all',
} as const;

type Action = { type: (typeof ACTIONS)[keyof typeof ACTIONS]; userId: number };

const initial: { expandedFor: number[] } = { expandedFor: [] };

/** The coaches whose feed opens its cards expanded. */
export function activityReducer(state = initial, { type, userId }: Action): typeof initial {
  switch (type) {
    case ACTIONS.EXPAND_ALL_BY_DEFAULT:
      return { expandedFor: [...state.expandedFor, userId] };
    case ACTIONS.COLLAPSE_ALL_BY_DEFAULT:
      return { expandedFor: state.expandedFor.filter((id) => id !== userId) };
    default:
      return state;
  }
}

export const selectIsExpanded = ({ activity, user }: RootState) =>
  user.id !== undefined && activity.expandedFor.includes(user.id);

export const setExpandAll = (isExpanded: boolean) => (dispatch: AppDispatch, getState: () => RootState) => {
  const type = isExpanded ? ACTIONS.EXPAND_ALL_BY_DEFAULT : ACTIONS.COLLAPSE_ALL_BY_DEFAULT;
  const userId = getState().user.id;
  if (userId !== undefined) dispatch({ type, userId });
};
