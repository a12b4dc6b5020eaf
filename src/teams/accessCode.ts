/**
 * Two independent reducers for access codes: one keeps the coach's details, the other whether a
 * dialog is open. Each starts from a constant that it also returns to, so resetting twice gives
 * the same object and no change to react to.
 */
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
      // Replaces the details as a whole instead of merging: after { coachId: 4, accessCode: 'A' },
      // setting { coachId: 9 } leaves no accessCode.
      return { ...action.data };
    case ACTIONS.ACCESS_CODE_INFO_CLEAR:
      return none;
    default:
      // Actions of other reducers end here and must get the same object back.
      return state;
  }
}

export const MEMBERSHIP_ACTIONS = {
  SHOW_ADD_CONTENT_MODAL: 'show-add-content-modal',
  HIDE_ADD_CONTENT_MODAL: 'hide-add-content-modal',
} as const;

type MembershipAction = { type: (typeof MEMBERSHIP_ACTIONS)[keyof typeof MEMBERSHIP_ACTIONS] };

const closed = { displayContentModal: false };

/** The dialogs of joining by access code. */
export function accessCodeReducers(state = closed, action: MembershipAction): typeof closed {
  switch (action.type) {
    case MEMBERSHIP_ACTIONS.SHOW_ADD_CONTENT_MODAL:
      return { displayContentModal: true };
    case MEMBERSHIP_ACTIONS.HIDE_ADD_CONTENT_MODAL:
      return closed;
    default:
      return state;
  }
}
