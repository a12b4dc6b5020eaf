/*
 * Draws the user's picture beside three lifetime totals for sessions, volume and reps. The user
 * record supplies the unit and the coach flag, a separate hook supplies the totals, and Sum turns
 * each total into a labelled column. The unit changes only the label of the volume: the figure is
 * shown as it arrives, with no conversion here. Coaches also get a button that opens the exercise
 * list inside the history modal.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useAthleteSummary } from '@/analytics/useAthleteSummary';
import { TertiaryButton } from '@/common/kit/buttons/TertiaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { formatNumberToLocaleText } from '@/common/text';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { useProfileImageUrl } from '@/core/user/useProfileImageUrl';

/** All that the user has ever logged, in three numbers. */
export function AthleteSummaryStats() {
  const navigation = useNavigation();
  const { isCoach, use_metric } = useCurrentUser();
  const pictureUrl = useProfileImageUrl();
  // The totals may still be undefined here, so each one is read with optional chaining and the row
  // keeps its layout meanwhile.
  const summary = useAthleteSummary();
  return (
    <View style={styles.container}>
      <View style={styles.row}>
        <Avatar url={pictureUrl} diameter={56} />
        <Sum label="Sessions" value={summary?.sessions_count} />
        <Sum label={`Volume (${use_metric ? 'KG' : 'LB'})`} value={summary?.volume_sum} />
        <Sum label="Reps" value={summary?.reps_sum} />
      </View>
      {isCoach && (
        <TertiaryButton
          text="See Exercise History"
          onPress={() => navigation.navigate('HistoryNavModal', { screen: 'CompletedExercisesList' })}
        />
      )}
    </View>
  );
}

/**
 * Only undefined becomes a dash; a total of 0 goes through the formatter, so "nothing logged"
 * stays distinct from "not known". A long number shrinks to fit its single line.
 */
const Sum = ({ label, value }: { label: string; value?: number }) => (
  <View style={styles.sum}>
    <Paragraph allowFontScaling={false} numberOfLines={1} adjustsFontSizeToFit style={styles.value}>
      {value === undefined ? '-' : formatNumberToLocaleText(value)}
    </Paragraph>
    <Paragraph allowFontScaling={false} style={styles.label}>
      {label}
    </Paragraph>
  </View>
);

const styles = StyleSheet.create({
  container: { gap: 2 * PADDING_INCREMENT, padding: 2 * PADDING_INCREMENT, backgroundColor: COLORS.WHITE },
  row: Layout.rowRowSpaceBetween,
  sum: { flex: 1, alignItems: 'center' },
  value: { fontSize: 18, fontWeight: 'bold' },
  label: { fontSize: 14 },
});
