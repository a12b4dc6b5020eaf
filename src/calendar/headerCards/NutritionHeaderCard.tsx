/*
 * Connects the nutrition of one day with the collapsible frame, the shared collapsed state and the
 * usage statistics. The hook delivers the figures and the connection state, from which this
 * component works out when a view counts. Toggling and connecting go through local handlers that
 * first act and then report.
 */
import { use, useEffect, useEffectEvent } from 'react';
import { useAppSelector } from '@/core/hooks';
import type { HealthStore } from '@/platform/HealthStore';
import { CollapsibleHeaderCard } from './CollapsibleHeaderCard';
import { CollapsibleHeaderCardContext } from './CollapsibleHeaderCardProvider';
import { trackHeaderCard, trackToggleCardCollapse } from './headerCardEvents';
import { NutritionCard } from './NutritionCard';
import { createDateRange } from './nutrition';
import { useNutritionCard } from './useNutritionCard';

type NutritionHeaderCardProps = { date: string; healthStore: HealthStore };

export function NutritionHeaderCard({ date, healthStore }: NutritionHeaderCardProps) {
  const { isNutritionCardCollapsed, setIsNutritionCardCollapsed } = use(CollapsibleHeaderCardContext);
  const isSelected = useAppSelector(({ calendarDates }) => calendarDates.selectedDate === date);
  const nutrition = useNutritionCard(date, healthStore);
  const { energy, protein, carbohydrates, fat, isLoading, hasNutritionDeviceConnected } = nutrition;
  const details = [{ energyConsumed: energy }, { protein }, { carbohydrates }, { totalFat: fat }];

  // Needs both the selected day and a known connection; undefined stands for a lookup still under
  // way.
  const isViewed = isSelected && hasNutritionDeviceConnected !== undefined;
  // isLoading begins as true and changes with a reading, which takes place just for a connected
  // device. Hence a missing device counts as ready at once.
  const isReady = !isLoading || !hasNutritionDeviceConnected;
  // Reads the latest figures and date when called, which keeps them out of the effect's
  // dependencies.
  const trackViewedCard = useEffectEvent(() =>
    trackHeaderCard(
      'FeatureViewed',
      `Nutrition - ${hasNutritionDeviceConnected ? '' : 'No Device'} Card Viewed`,
      [...details, { viewedDate: createDateRange(date).startDate.toLocaleDateString() }],
    ),
  );
  // A reading that starts lowers isReady and its end raises it, so the event carries figures
  // already read.
  useEffect(() => {
    if (isViewed && isReady) trackViewedCard();
  }, [isViewed, isReady]);

  function toggle(isCollapsed: boolean) {
    setIsNutritionCardCollapsed(isCollapsed);
    trackToggleCardCollapse('Nutrition', isCollapsed, details);
  }

  // The report does not wait for the permission dialog, so it stands for the tap and not for a
  // granted access.
  function connectDevice() {
    nutrition.requestAuthorization();
    // Goes through the local start of the day, so the reported day is the one on the calendar in
    // any time zone.
    const day = createDateRange(date).startDate.toDateString();
    trackHeaderCard('FeatureEngaged', 'Nutrition - Connect Device Tapped', day);
  }

  return (
    <CollapsibleHeaderCard
      title="Daily Nutrition"
      isCollapsed={isNutritionCardCollapsed}
      handleToggleCardCollapse={toggle}
      cardContent={
        <NutritionCard
          {...nutrition}
          connectDevice={connectDevice}
          trackTappedCard={() => trackHeaderCard('FeatureEngaged', 'Nutrition - Card Tapped', details)}
        />
      }
    />
  );
}
