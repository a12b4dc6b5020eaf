import type { AppAction, AppDispatch, RootState } from '@/app/store';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { Locale } from '@/core/locale';
import type { Answer, Failure } from '@/core/server/ask';
import { KEYS } from './accountTexts';
import { getAuthState, type SessionRecord } from './authStore';
import type { UserState } from './user';

/** Something that people switch on and off for themselves. */
export type Setting = {
  /** Tells it from the user's other settings. */
  key: string;
  isOn: (user: UserState) => boolean;
  /** The action that changes it in the user's record. */
  show: (isOn: boolean) => AppAction;
  save: (isOn: boolean, user: UserState) => Promise<Answer<unknown>>;
};

type Change = { session: SessionRecord | null; isWanted: boolean };

/** The change that is being saved for each setting. One that still hangs from an earlier session holds up nobody. */
const underWay = new Map<string, Change>();

/**
 * Shows a setting at once and saves it. If the person switches it again meanwhile, that is saved next. If the server
 * refuses, the switch goes back to what is stored there.
 */
export const changeSetting =
  (setting: Setting, isOn: boolean) => async (dispatch: AppDispatch, getState: () => RootState) => {
    const { session } = getAuthState();
    let isStored = setting.isOn(getState().user);
    dispatch(setting.show(isOn));
    const earlier = underWay.get(setting.key);
    if (earlier?.session === session) {
      earlier.isWanted = isOn;
      return;
    }

    const change: Change = { session, isWanted: isOn };
    underWay.set(setting.key, change);
    let failure: Failure | undefined;
    while (!failure && change.isWanted !== isStored) {
      const isSent = change.isWanted;
      const { error } = await setting.save(isSent, getState().user);
      if (error) failure = error;
      else isStored = isSent;
    }
    if (underWay.get(setting.key) === change) underWay.delete(setting.key);
    if (failure?.reason === 'signedOut') return;
    // The account may have been loaded meanwhile, still with the old value.
    dispatch(setting.show(isStored));
    const [title, message, status] = failure
      ? [KEYS.USER_SETTINGS_SAVE_ERROR_TITLE, KEYS.USER_SETTINGS_SAVE_ERROR_PROMPT, FEEDBACK_TYPES.ERROR]
      : [
          KEYS.USER_SETTINGS_SAVE_SUCCESS_TITLE,
          KEYS.USER_SETTINGS_SAVE_SUCCESS_PROMPT,
          FEEDBACK_TYPES.SUCCESS,
        ];
    dispatch(setFeedback(Locale.translate(title), Locale.translate(message), status));
  };
