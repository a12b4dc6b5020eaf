import type { SerializedError } from '@reduxjs/toolkit';
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import type { AppDispatch } from '@/app/store';
import type { Failure } from '@/core/server/ask';
import { showAlert } from '@/platform/windows/dialog';

export const FEEDBACK_TYPES = { SUCCESS: 'success', ERROR: 'error', INFO: 'info' } as const;

export const ACTIONS = { SET_FEEDBACK: 'set-user-feedback', CLEAR_FEEDBACK: 'clear-user-feedback' } as const;

/** "custom" brings its own style and image. */
type FeedbackStatus = (typeof FEEDBACK_TYPES)[keyof typeof FEEDBACK_TYPES] | 'custom';

/** A message for the drop-down alert of the root. */
export type UserFeedback = {
  type: typeof ACTIONS.SET_FEEDBACK;
  title: string;
  message: string;
  status: FeedbackStatus | null;
  callback: (() => void) | null;
  customStyle: StyleProp<ViewStyle> | null;
  customImage: ImageSourcePropType | null;
};

type FeedbackAction = UserFeedback | { type: typeof ACTIONS.CLEAR_FEEDBACK };

export function userFeedback(state: UserFeedback | null = null, action: FeedbackAction): UserFeedback | null {
  switch (action.type) {
    case ACTIONS.SET_FEEDBACK:
      return { ...action };
    case ACTIONS.CLEAR_FEEDBACK:
      return null;
    default:
      return state;
  }
}

export function setFeedback(
  title: string,
  message: string,
  status: FeedbackStatus | null = null,
  callback: (() => void) | null = null,
  customStyle: StyleProp<ViewStyle> | null = null,
  customImage: ImageSourcePropType | null = null,
): UserFeedback {
  return { type: ACTIONS.SET_FEEDBACK, title, message, status, callback, customStyle, customImage };
}

/** What a person should know of a call that came to nothing, and what they can do. */
export function explain(failure: Failure | SerializedError): string {
  const ofTheServer = 'The server could not do this. Please try again later.';
  if (!('reason' in failure)) return ofTheServer;
  switch (failure.reason) {
    case 'offline':
      return 'Check your connection and try again.';
    case 'maintenance':
      return 'We are working on Vantorix. Please try again in a few minutes.';
    case 'outage':
      return 'Your network may want you to log in first. Otherwise please try again in a few minutes.';
    case 'signedOut':
      return 'Please log in again.';
    case 'gone':
      return 'It is no longer there. Somebody else may have deleted it.';
    case 'refused':
      return failure.message ?? ofTheServer;
  }
}

/** For an action of which nothing came: what is stored has not changed. */
export const reportFailure = (title: string, failure: Failure) =>
  setFeedback(title, explain(failure), FEEDBACK_TYPES.ERROR);

/** Tells the same in a dialog, which is also seen over a picker or a form that stays open. */
export const alertFailure = (title: string, failure: Failure) => showAlert(title, explain(failure));

export const clearFeedback = () => ({ type: ACTIONS.CLEAR_FEEDBACK });

type FeedbackByStatus = Record<number, { title: string; prompt: string; success?: boolean }>;

/** Shows the message that `feedbackTypes` has for the status in the reply's body, if there is one. */
export const displayFeedbackFromResponse =
  (response: { status?: number } | undefined, feedbackTypes: FeedbackByStatus) => (dispatch: AppDispatch) => {
    const entry = feedbackTypes[response?.status ?? 0];
    if (!entry) return;
    const status = entry.success ? FEEDBACK_TYPES.SUCCESS : FEEDBACK_TYPES.ERROR;
    dispatch(setFeedback(entry.title, entry.prompt, status));
  };
