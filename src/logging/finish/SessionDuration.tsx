/*
 * Lets the duration in minutes be typed, or stepped up and down along multiples of `STEP`. The
 * parent holds the value: the field and both arrows report to `setDuration`, and the result comes
 * back as `duration`.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { WholeNumberInput } from '@/common/kit/fields/WholeNumberInput';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { STEP } from './duration';

type SessionDurationProps = {
  /** Undefined while nobody knows it. */
  duration?: number;
  /**
   * Can be called without a number, for a duration that is unknown, which is not the same as 0.
   */
  setDuration: (minutes?: number) => void;
};

export function SessionDuration({ duration, setDuration }: SessionDurationProps) {
  // Only the arrows count from 0 when the duration is unknown; the field is given `duration`
  // itself.
  const minutes = duration ?? 0;
  // Rounding up before a step down, and down before a step up, leads to the nearest multiple on
  // that side. With steps of 5, 12 goes to 10 or 15, and 10 goes to 5 or 15. From 0 the lower
  // arrow would give -5, which `Math.max` turns into 0.
  return (
    <View style={styles.section}>
      <H2>Training Duration</H2>
      <Paragraph style={styles.unit}>{duration === 1 ? 'Minute' : 'Minutes'}</Paragraph>
      <View style={Layout.rowJustifiedCentered}>
        <IconButton
          iconKey="menu-down"
          aria-label="5 minutes less"
          onPress={() => setDuration(Math.max(0, (Math.ceil(minutes / STEP) - 1) * STEP))}
          overrideButtonStyle={styles.arrow}
          overrideIconStyle={styles.icon}
        />
        <WholeNumberInput
          testID="durationInput"
          aria-label="Minutes"
          value={duration}
          onChangeValue={setDuration}
          style={styles.field}
        />
        <IconButton
          iconKey="menu-up"
          aria-label="5 minutes more"
          onPress={() => setDuration((Math.floor(minutes / STEP) + 1) * STEP)}
          overrideButtonStyle={styles.arrow}
          overrideIconStyle={styles.icon}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { alignItems: 'center' },
  unit: { fontSize: 12, fontWeight: 'bold' },
  arrow: { marginVertical: 10, borderWidth: 0 },
  icon: { fontSize: 40 },
  field: {
    width: 90,
    height: 48,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: COLORS.LIGHT_GRAY,
    fontSize: 24,
    fontWeight: 'bold',
    textAlign: 'center',
    color: COLORS.BLUE,
  },
});
