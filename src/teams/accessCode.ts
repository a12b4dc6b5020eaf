export const ACTIONS = {
  ACCESS_CODE_INFO_SET: 'access-code-info-set',
  ACCESS_CODE_INFO_CLEAR: 'access-code-info-clear',
} as const;

/** The coach whose access code was used last. */
export type AccessCodeInfo = {
  coachImageProfile?: string;
  coachNameFirst?: string;
  coachNameLast?: string;
  coachId?: number;
  accessCode?: string;
};

type Action =
  | { type: typeof ACTIONS.ACCESS_CODE_INFO_SET; data: AccessCodeInfo }
  | { type: typeof ACTIONS.ACCESS_CODE_INFO_CLEAR };

const none: AccessCodeInfo = {};

export function accessCode(state = none, action: Action): AccessCodeInfo {
  switch (action.type) {
    case ACTIONS.ACCESS_CODE_INFO_SET:
      return { ...action.data };
    case ACTIONS.ACCESS_CODE_INFO_CLEAR:
      return none;
    default:
      return state;
  }
}

const closed = { displayContentModal: false };

/** The dialogs of joining by access code. */
export function accessCodeReducers(state = closed): typeof closed {
  return state;
}
