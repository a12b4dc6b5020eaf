export const ACTIONS = {
  EXPAND_ALL_BY_DEFAULT: 'expand-all',
  COLLAPSE_ALL_BY_DEFAULT: 'collapse-all',
} as const;

type Action = { type: (typeof ACTIONS)[keyof typeof ACTIONS] };

const initial = { expanded: false };

/** Whether the coach's feed opens its cards expanded. */
export function activityReducer(state = initial, action: Action): typeof initial {
  switch (action.type) {
    case ACTIONS.EXPAND_ALL_BY_DEFAULT:
      return { expanded: true };
    case ACTIONS.COLLAPSE_ALL_BY_DEFAULT:
      return { expanded: false };
    default:
      return state;
  }
}

export const setExpandAll = (isExpanded: boolean) => ({
  type: isExpanded ? ACTIONS.EXPAND_ALL_BY_DEFAULT : ACTIONS.COLLAPSE_ALL_BY_DEFAULT,
});
