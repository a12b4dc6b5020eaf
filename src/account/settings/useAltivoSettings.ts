import type { AppDispatch, RootState } from '@/app/store';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { Locale } from '@/core/locale';
import { ask, type Failure } from '@/core/server/ask';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { KEYS } from '@/core/user/accountTexts';
import { ACTIONS, type AltivoSettings } from '@/core/user/user';

/** Those whose call is under way. */
const underWay = new Set<keyof AltivoSettings>();

/**
 * Shows a setting at once and saves it. What is turned again meanwhile goes out next, and what the server refuses goes
 * back to what it has.
 */
const change =
  (key: keyof AltivoSettings, isOn: boolean, feature: string) =>
  async (dispatch: AppDispatch, getState: () => RootState) => {
    const shown = () => getState().user.altivoAccess?.settings?.[key] ?? false;
    const show = (value: boolean) =>
      dispatch({ type: ACTIONS.UPDATE_ALTIVO_SETTINGS, settings: { [key]: value } });
    let stored = shown();
    show(isOn);
    EventTrackingService.track(SEGMENT_EVENTS.FeatureEngaged.key, {
      feature: `${feature} ${isOn ? 'Enabled' : 'Disabled'}`,
      location: 'Altivo Settings',
    });
    if (underWay.has(key)) return;

    underWay.add(key);
    let failure: Failure | undefined;
    while (!failure && shown() !== stored) {
      const wanted = shown();
      const { error } = await ask('v5/altivo/settings', { method: 'POST', body: { [key]: wanted } });
      if (error) failure = error;
      else stored = wanted;
    }
    underWay.delete(key);
    if (failure?.reason === 'signedOut') return;
    if (failure) show(stored);
    const [title, message, status] = failure
      ? [KEYS.USER_SETTINGS_SAVE_ERROR_TITLE, KEYS.USER_SETTINGS_SAVE_ERROR_PROMPT, FEEDBACK_TYPES.ERROR]
      : [
          KEYS.USER_SETTINGS_SAVE_SUCCESS_TITLE,
          KEYS.USER_SETTINGS_SAVE_SUCCESS_PROMPT,
          FEEDBACK_TYPES.SUCCESS,
        ];
    dispatch(setFeedback(Locale.translate(title), Locale.translate(message), status));
  };

/** Which cards the calendar shows, and who sees the nutrition. */
export function useAltivoSettings() {
  const dispatch = useAppDispatch();
  return {
    handleStreaksToggle: (isOn: boolean) => dispatch(change('isStreaksEnabled', isOn, 'Streaks - Card')),
    handleNutritionToggle: (isOn: boolean) =>
      dispatch(change('isNutritionEnabled', isOn, 'Nutrition - Card')),
    handleShareNutritionToggle: (isOn: boolean) =>
      dispatch(change('shareNutritionWithCoach', isOn, 'Nutrition - Share With Coach')),
  };
}
