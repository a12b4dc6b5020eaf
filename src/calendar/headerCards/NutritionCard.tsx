/*
 * Shows what was eaten on one day in a collapsible card and reports its use to the statistics. The
 * hook supplies figures, connection and loading state; the outer component adds the shared
 * collapsed state and the tracking, and passes the rest to the content below. That content is
 * either an invitation to connect a device, a spinner, or the four figures with the time of the
 * last reading.
 */
import { use, useEffect, useEffectEvent } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppSelector } from '@/core/hooks';
import type { HealthStore } from '@/platform/services/HealthStore';
import {
  CollapsibleHeaderCard,
  CollapsibleHeaderCardContext,
  trackHeaderCard,
  trackToggleCardCollapse,
} from './CollapsibleHeaderCard';
import { createDateRange, useNutritionCard } from './useNutritionCard';

type NutritionCardProps = { date: string; healthStore: HealthStore };

export function NutritionCard({ date, healthStore }: NutritionCardProps) {
  const { isNutritionCardCollapsed, setIsNutritionCardCollapsed } = use(CollapsibleHeaderCardContext);
  // More than one day can be mounted at a time, so a view counts just for the selected one.
  const isSelected = useAppSelector(({ calendarDates }) => calendarDates.selectedDate === date);
  const nutrition = useNutritionCard(date, healthStore);
  const { energy, protein, carbohydrates, fat, isLoading, hasNutritionDeviceConnected } = nutrition;
  // One record per value, the shape the tracking function expects; the same list goes with views,
  // toggles and taps.
  const details = [{ energyConsumed: energy }, { protein }, { carbohydrates }, { totalFat: fat }];

  // Undefined means that the stored connection has not been read yet. Counting then would report
  // "No Device" for a user who has one.
  const isViewed = isSelected && hasNutritionDeviceConnected !== undefined;
  // Without a device nothing is read and isLoading stays true from its initial state, so waiting
  // for it alone would leave the "No Device" view uncounted. With a device the event waits for the
  // figures.
  const isReady = !isLoading || !hasNutritionDeviceConnected;
  // An effect event sees the figures of the latest render without being a dependency, so changed
  // figures alone do not count as another view.
  const trackViewedCard = useEffectEvent(() =>
    trackHeaderCard(
      'FeatureViewed',
      `Nutrition - ${hasNutritionDeviceConnected ? '' : 'No Device'} Card Viewed`,
      [...details, { viewedDate: createDateRange(date).startDate.toLocaleDateString() }],
    ),
  );
  // Runs when either flag changes. After connecting, isReady falls to false until the first
  // reading ends, and then the card counts again, this time as one with a device.
  useEffect(() => {
    if (isViewed && isReady) trackViewedCard();
  }, [isViewed, isReady]);

  // The new state is passed in rather than read back, since the context value changes with the
  // next render.
  function toggle(isCollapsed: boolean) {
    setIsNutritionCardCollapsed(isCollapsed);
    trackToggleCardCollapse('Nutrition', isCollapsed, details);
  }

  function connectDevice() {
    // Not awaited: the tap is counted whatever the user answers. If access is granted, the hook
    // itself switches the card over to the figures.
    nutrition.requestAuthorization();
    const day = createDateRange(date).startDate.toDateString();
    trackHeaderCard('FeatureEngaged', 'Nutrition - Connect Device Tapped', day);
  }

  return (
    <CollapsibleHeaderCard
      title="Daily Nutrition"
      isCollapsed={isNutritionCardCollapsed}
      handleToggleCardCollapse={toggle}
      cardContent={
        <Nutrients
          {...nutrition}
          connectDevice={connectDevice}
          trackTappedCard={() => trackHeaderCard('FeatureEngaged', 'Nutrition - Card Tapped', details)}
        />
      }
    />
  );
}

/**
 * The content gets connectDevice in place of the bare requestAuthorization, so that a connection
 * cannot be started from there without being counted.
 */
type NutrientsProps = Omit<ReturnType<typeof useNutritionCard>, 'requestAuthorization'> & {
  connectDevice: () => void;
  trackTappedCard: () => void;
};

function Nutrients({
  energy,
  protein,
  carbohydrates,
  fat,
  hasNutritionDeviceConnected,
  isLoading,
  lastUpdatedAt,
  connectDevice,
  trackTappedCard,
}: NutrientsProps) {
  // Compared with false on purpose: while the answer is still undefined, the spinner below shows
  // instead of a prompt that might vanish at once.
  if (hasNutritionDeviceConnected === false) {
    return (
      <Pressable role="button" onPress={connectDevice} style={styles.content}>
        <Paragraph style={[styles.caption, styles.centered]}>
          Tap here to connect a device to start tracking your daily{'\u00a0'}nutrition.
        </Paragraph>
      </Pressable>
    );
  }
  // Also keeps earlier figures on screen during a later reading; the spinner appears just while
  // there is nothing to show. One nutrient above 0 is enough, and the others then show "-".
  const hasData = energy + protein + carbohydrates + fat > 0;
  return (
    // A tap does nothing but count in the statistics: so screen readers and the Tab key pass over it.
    <Pressable accessible={false} tabIndex={-1} onPress={trackTappedCard} style={styles.content}>
      {isLoading && !hasData ? (
        <ActivityIndicator size="small" color={COLORS.FOREGROUND} />
      ) : (
        <>
          <Paragraph style={styles.caption}>
            {hasData ? `Synced from Apple Health @${lastUpdatedAt}` : 'No Data. Sync your device.'}
          </Paragraph>
          <View style={styles.nutrients}>
            <NutrientItem label="K Cal" value={energy} />
            <NutrientItem label="Protein" value={protein} unit="g" />
            <NutrientItem label="Carbs" value={carbohydrates} unit="g" />
            <NutrientItem label="Fat" value={fat} unit="g" />
          </View>
        </>
      )}
    </Pressable>
  );
}

type NutrientItemProps = { label: string; value: number; unit?: string };

/**
 * Zero is falsy and becomes "-", without a unit: 70 with "g" reads "70 g", 0 with "g" reads "-".
 */
function NutrientItem({ label, value, unit }: NutrientItemProps) {
  return (
    <View>
      <Paragraph style={styles.label}>{label}</Paragraph>
      <Paragraph style={styles.value}>
        {value || '-'}
        {value > 0 && unit ? <Paragraph style={styles.unit}>{` ${unit}`}</Paragraph> : null}
      </Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  // High enough for the figures, so that they move nothing below when they arrive.
  content: { minHeight: 78, justifyContent: 'center' },
  caption: { fontSize: 12, lineHeight: 18, letterSpacing: 0.1 },
  centered: { textAlign: 'center' },
  nutrients: { ...Layout.rowRowSpaceBetween, flexWrap: 'wrap', columnGap: PADDING_INCREMENT },
  label: { fontFamily: FontStyles.mediumFont, fontSize: 12, textTransform: 'uppercase' },
  value: { fontFamily: FontStyles.boldFont, fontSize: 24 },
  unit: { fontFamily: FontStyles.boldFont, fontSize: 12, textTransform: 'uppercase' },
});
