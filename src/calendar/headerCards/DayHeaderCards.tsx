/*
 * Decides which cards stand above a day's sessions. Ownership of the calendar comes first; after
 * that a card needs its user setting and its feature flag, and the nutrition card a health store
 * as well.
 */
import { useCurrentDate } from '@/common/useCurrentDate';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useAppSelector } from '@/core/hooks';
import { healthStore } from '@/platform/services/health';
import { selectIsOwnCalendar } from '@/training/coachContext';
import { NutritionCard } from './NutritionCard';
import { StreaksCard } from './StreaksCard';

/** What stands above the sessions of the user's own days. */
export function DayHeaderCards({ date }: { date: string }) {
  const isOn = useFeatureFlag();
  const isToday = date === useCurrentDate();
  const isOwn = useAppSelector(selectIsOwnCalendar);
  // Without access data both settings are undefined, which hides both cards.
  const { isStreaksEnabled, isNutritionEnabled } =
    useAppSelector(({ user }) => user.altivoAccess?.settings) ?? {};
  // Stands after the hooks because React needs the same hooks in the same order on each render.
  if (!isOwn) return null;
  return (
    <>
      {isToday && isStreaksEnabled && isOn(FEATURES.MOBILE_STREAKS_V1) && <StreaksCard />}
      {healthStore && isNutritionEnabled && isOn(FEATURES.MOBILE_APPLE_HEALTH_NUTRITION_V2) && (
        <NutritionCard date={date} healthStore={healthStore} />
      )}
    </>
  );
}
