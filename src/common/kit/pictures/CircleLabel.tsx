/*
 * Draws a short label in a circle and shows by colour, by a small mark and to screen readers how
 * the thing it names went. The three flags may be set together; they are brought down to one
 * state, in which missed goes before modified and modified before completed. With no flag set, the
 * circle is plain and has no mark.
 */
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { Icon } from './Icon';

type CircleLabelProps = { label: string; isCompleted?: boolean; isModified?: boolean; isMissed?: boolean };

/** Marks beside the letter, as not everybody can tell its colours apart. */
const MARKS = { done: 'check', changed: 'pencil', missed: 'close' } as const;

/** The letter of a block or exercise. */
export function CircleLabel({
  label,
  isCompleted = false,
  isModified = false,
  isMissed = false,
}: CircleLabelProps) {
  const isFilled = isCompleted || isModified || isMissed;
  // Must rank the flags as the style list below does, where the later colour wins. Modified and
  // missed together give 'missed', a red ground and the cross. With no flag this says 'done', but
  // it is read only when `isFilled` is true.
  const state = isMissed ? 'missed' : isModified ? 'changed' : 'done';
  // A filled circle is one element for a screen reader, heard as 'A, missed' for the label 'A'; a
  // plain one leaves its text to be read as usual.
  return (
    <View
      {...(isFilled && { accessible: true, role: 'img', 'aria-label': `${label}, ${state}` })}
      style={[
        styles.circle,
        isCompleted && styles.completed,
        isModified && styles.modified,
        isMissed && styles.missed,
      ]}
    >
      <Paragraph
        numberOfLines={1}
        adjustsFontSizeToFit
        allowFontScaling={false}
        style={[styles.label, isFilled && styles.labelOnColor]}
      >
        {label}
      </Paragraph>
      {isFilled && (
        <View style={styles.mark}>
          <Icon name={MARKS[state]} size={10} color={COLORS.FOREGROUND} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  circle: {
    width: 32,
    height: 32,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: COLORS.LIGHT_GRAY,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  completed: { backgroundColor: COLORS.GREEN, borderColor: COLORS.GREEN },
  modified: { backgroundColor: COLORS.MODIFIED_GOLD, borderColor: COLORS.MODIFIED_GOLD },
  missed: { backgroundColor: COLORS.RED, borderColor: COLORS.RED },
  label: { fontSize: 18, fontWeight: 'bold' },
  // White would be lost on the bright green and gold.
  labelOnColor: { color: COLORS.ALWAYS_BLACK },
  mark: {
    position: 'absolute',
    right: -5,
    bottom: -5,
    padding: 1,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: COLORS.FOREGROUND,
    backgroundColor: COLORS.WHITE,
  },
});
