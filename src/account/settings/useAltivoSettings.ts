import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { Locale } from '@/core/locale';
import { ask } from '@/core/server/ask';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { KEYS } from '@/core/user/accountTexts';
import { ACTIONS, type AltivoSettings } from '@/core/user/user';

/** Which cards the calendar shows, and who sees the nutrition. They change at once, and back if the server says no. */
export function useAltivoSettings() {
  const dispatch = useAppDispatch();

  async function change(key: keyof AltivoSettings, isOn: boolean, feature: string) {
    const show = (value: boolean) =>
      dispatch({ type: ACTIONS.UPDATE_ALTIVO_SETTINGS, settings: { [key]: value } });
    show(isOn);
    EventTrackingService.track(SEGMENT_EVENTS.FeatureEngaged.key, {
      feature: `${feature} ${isOn ? 'Enabled' : 'Disabled'}`,
      location: 'Altivo Settings',
    });
    const { error } = await ask('v5/altivo/settings', { method: 'POST', body: { [key]: isOn } });
    if (error?.reason === 'signedOut') return;
    if (error) show(!isOn);
    const [title, message, status] = error
      ? [KEYS.USER_SETTINGS_SAVE_ERROR_TITLE, KEYS.USER_SETTINGS_SAVE_ERROR_PROMPT, FEEDBACK_TYPES.ERROR]
      : [
          KEYS.USER_SETTINGS_SAVE_SUCCESS_TITLE,
          KEYS.USER_SETTINGS_SAVE_SUCCESS_PROMPT,
          FEEDBACK_TYPES.SUCCESS,
        ];
    dispatch(setFeedback(Locale.translate(title), Locale.translate(message), status));
  }

  return {
    handleStreaksToggle: (isOn: boolean) => change('isStreaksEnabled', isOn, 'Streaks - Card'),
    handleNutritionToggle: (isOn: boolean) => change('isNutritionEnabled', isOn, 'Nutrition - Card'),
    handleShareNutritionToggle: (isOn: boolean) =>
      change('shareNutritionWithCoach', isOn, 'Nutrition - Share With Coach'),
  };
}
