import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { NutrientItem } from './NutrientItem';
import type { useNutritionCard } from './useNutritionCard';

type NutritionCardProps = Omit<ReturnType<typeof useNutritionCard>, 'requestAuthorization'> & {
  connectDevice: () => void;
  trackTappedCard: () => void;
};

export function NutritionCard({
  energy,
  protein,
  carbohydrates,
  fat,
  hasNutritionDeviceConnected,
  isLoading,
  lastUpdatedAt,
  connectDevice,
  trackTappedCard,
}: NutritionCardProps) {
  if (hasNutritionDeviceConnected === false) {
    return (
      <Pressable role="button" onPress={connectDevice} style={styles.content}>
        <Paragraph style={[styles.caption, styles.centered]}>
          Tap here to connect a device to start tracking your daily{'\u00a0'}nutrition.
        </Paragraph>
      </Pressable>
    );
  }
  const hasData = energy + protein + carbohydrates + fat > 0;
  return (
    // Nothing to press for anybody but the statistics.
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

const styles = StyleSheet.create({
  // What comes in moves nothing below.
  content: { minHeight: 78, justifyContent: 'center' },
  caption: { fontSize: 12, lineHeight: 18, letterSpacing: 0.1 },
  centered: { textAlign: 'center' },
  nutrients: { ...Layout.rowRowSpaceBetween, flexWrap: 'wrap', columnGap: PADDING_INCREMENT },
});
