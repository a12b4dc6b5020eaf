/*
 * Gives the settings screen one toggle handler per Altivo setting. A handler reports the tap to
 * the usage tracking, then hands changeSetting a description of how to read, show and save that
 * setting.
 */
import { useAppDispatch } from '@/core/hooks';
import { askAgain } from '@/core/server/ask';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { changeSetting, type Setting } from '@/core/user/changeSetting';
import { ACTIONS, type AltivoSettings } from '@/core/user/user';

const altivoSetting = (key: keyof AltivoSettings): Setting => ({
  key,
  // An account that is not loaded, or has no settings yet, counts as off.
  isOn: ({ altivoAccess }) => altivoAccess?.settings?.[key] ?? false,
  show: (isOn) => ({ type: ACTIONS.UPDATE_ALTIVO_SETTINGS, settings: { [key]: isOn } }),
  // The body names one key and its wanted value, not a flip, so a repeated call asks for the same
  // state again.
  save: (isOn) => askAgain('v5/altivo/settings', { method: 'POST', body: { [key]: isOn } }),
});

/** Which cards the calendar shows, and who sees the nutrition. */
export function useAltivoSettings() {
  const dispatch = useAppDispatch();
  const toggle = (key: keyof AltivoSettings, feature: string) => (isOn: boolean) => {
    // Tracked before the save is tried, so a change that the server refuses is counted too.
    EventTrackingService.track(SEGMENT_EVENTS.FeatureEngaged.key, {
      feature: `${feature} ${isOn ? 'Enabled' : 'Disabled'}`,
      location: 'Altivo Settings',
    });
    return dispatch(changeSetting(altivoSetting(key), isOn));
  };
  return {
    handleStreaksToggle: toggle('isStreaksEnabled', 'Streaks - Card'),
    handleNutritionToggle: toggle('isNutritionEnabled', 'Nutrition - Card'),
    handleShareNutritionToggle: toggle('shareNutritionWithCoach', 'Nutrition - Share With Coach'),
  };
}
