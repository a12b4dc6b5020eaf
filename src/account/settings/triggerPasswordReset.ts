import type { AppDispatch } from '@/app/store';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { Locale } from '@/core/locale';
import { forgotPassword, getUserInfo } from '@/core/server/api';
import { KEYS } from '@/core/user/accountTexts';
import { signOut } from '@/core/user/authStore';

/** Has the link to a new password mailed to the signed-in user, who then has to log in with that. */
export const triggerPasswordReset = (known: string, username: string) => async (dispatch: AppDispatch) => {
  // Another device may have changed the address.
  const { data: account } = await getUserInfo();
  const email = account?.email ?? known;
  const tell = (title: string, message: string, about: string, status: 'info' | 'success' | 'error') =>
    dispatch(setFeedback(Locale.translate(title), Locale.translate(message, about), status));
  tell(KEYS.USER_PASSWORD_RESET_TITLE, KEYS.USER_PASSWORD_RESET_INITIATED, email, FEEDBACK_TYPES.INFO);
  const { error } = await forgotPassword(username);
  if (error) {
    tell(
      KEYS.USER_PASSWORD_RESET_FAILURE_TITLE,
      KEYS.USER_PASSWORD_RESET_FAILURE_MESSAGE,
      username,
      FEEDBACK_TYPES.ERROR,
    );
    return;
  }
  signOut();
  tell(
    KEYS.USER_PASSWORD_RESET_TITLE,
    KEYS.USER_PASSWORD_RESET_REQUEST_SUCCESS,
    email,
    FEEDBACK_TYPES.SUCCESS,
  );
};
