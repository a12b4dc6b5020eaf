/*
 * Shows the repetitions and the weight of the open session as two labelled numbers, with the
 * celebration of personal records beside them. The numbers come from the memoized totals in the
 * store and are handed to a ticker text that formats them for the locale.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { H1Styles, H4Styles } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { TickerText } from '@/common/kit/text/TickerText';
import { formatNumberToLocaleText } from '@/common/text';
import { useAppSelector } from '@/core/hooks';
import { PersonalRecordCelebration } from '@/logging/records/PersonalRecordCelebration';
import { selectTotals } from './totals';

/** What was lifted so far. */
export function SessionStatusBar() {
  // Each number is selected by itself, so a change elsewhere in the totals, such as in the sets of
  // a block, doesn't render this row again.
  const reps = useAppSelector((state) => selectTotals(state).reps);
  const weight = useAppSelector((state) => selectTotals(state).weight);
  // The same test as in the totals selector, so the label fits the unit of the number. A setting
  // that is missing counts as pounds.
  const isMetric = useAppSelector(({ user }) => user.use_metric === true);
  return (
    <View style={styles.row}>
      <LoggingBarValue label="Reps" value={reps} />
      <LoggingBarValue label={isMetric ? 'KG' : 'LB'} value={weight} />
      <PersonalRecordCelebration />
    </View>
  );
}

/**
 * Font scaling is off for both texts, which keeps them within the fixed line height of the row.
 */
function LoggingBarValue({ label, value }: { label: string; value: number }) {
  return (
    <View style={styles.value}>
      <TickerText
        value={value}
        formatter={formatNumberToLocaleText}
        allowFontScaling={false}
        style={styles.number}
      />
      <Paragraph allowFontScaling={false} style={styles.label}>
        {label}
      </Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', minWidth: 250 },
  value: { flexDirection: 'row', alignItems: 'baseline', minWidth: 40, marginHorizontal: 10 },
  number: { ...H1Styles.text, lineHeight: 30 },
  label: { ...H4Styles.text, marginLeft: PADDING_INCREMENT / 2, fontSize: 14 },
});
