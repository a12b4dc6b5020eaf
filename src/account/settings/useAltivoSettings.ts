import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { Locale } from '@/core/locale';
import { ask } from '@/core/server/ask';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { KEYS } from '@/core/user/accountTexts';
import { ACTIONS, type AltivoSettings } from '@/core/user/user';

/** Which cards the calendar shows, and who sees the nutrition. They change at once. */
export function useAltivoSettings() {
  const dispatch = useAppDispatch();

  async function change(settings: AltivoSettings, feature: string) {
    dispatch({ type: ACTIONS.UPDATE_ALTIVO_SETTINGS, settings });
    EventTrackingService.track(SEGMENT_EVENTS.FeatureEngaged.key, { feature, location: 'Altivo Settings' });
    const { error } = await ask('v5/altivo/settings', { method: 'POST', body: settings });
    if (error?.reason === 'signedOut') return;
    const [title, message, status] = error
      ? [KEYS.USER_SETTINGS_SAVE_ERROR_TITLE, KEYS.USER_SETTINGS_SAVE_ERROR_PROMPT, FEEDBACK_TYPES.ERROR]
      : [
          KEYS.USER_SETTINGS_SAVE_SUCCESS_TITLE,
          KEYS.USER_SETTINGS_SAVE_SUCCESS_PROMPT,
          FEEDBACK_TYPES.SUCCESS,
        ];
    dispatch(setFeedback(Locale.translate(title), Locale.translate(message), status));
  }

  const state = (isOn: boolean) => (isOn ? 'Enabled' : 'Disabled');
  return {
    handleStreaksToggle: (isStreaksEnabled: boolean) =>
      change({ isStreaksEnabled }, `Streaks - Card ${state(isStreaksEnabled)}`),
    handleNutritionToggle: (isNutritionEnabled: boolean) =>
      change({ isNutritionEnabled }, `Nutrition - Card ${state(isNutritionEnabled)}`),
    handleShareNutritionToggle: (shareNutritionWithCoach: boolean) =>
      change({ shareNutritionWithCoach }, `Nutrition - Share With Coach ${state(shareNutritionWithCoach)}`),
  };
}
