/*
 * Draws two joined buttons, Kg and Lb, that behave as a radio group. It holds no state: the parent
 * passes the current unit in and hears of each tap through a callback. What a change of unit does
 * to the number is up to that parent.
 */
import { Pressable, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';

type LbKgToggleProps = {
  isMetric: boolean;
  /**
   * Gets the unit that was tapped, not a toggle, and is also called when that unit is already
   * chosen. Handlers must therefore cope with being told the same unit twice.
   */
  setIsMetric: (isMetric: boolean) => void;
  /** The style of the units' names. */
  style?: StyleProp<TextStyle>;
};

/**
 * The order matters for the look: the metric entry gets the rounded left corners and the other the
 * right ones, so swapping the two would put the round corners in the middle.
 */
const UNITS = [
  { isMetric: true, name: 'Kg' },
  { isMetric: false, name: 'Lb' },
];

/** The unit of a weight, and the way to the other one. */
export function LbKgToggle({ isMetric, setIsMetric, style }: LbKgToggleProps) {
  return (
    <View role="radiogroup" aria-label="Unit" style={styles.units}>
      {UNITS.map((unit) => {
        // Exactly one of the two matches, as their flags are opposite: with `isMetric` false, Kg
        // compares true to false and Lb is marked.
        const isChosen = unit.isMetric === isMetric;
        return (
          <Pressable
            key={unit.name}
            role="radio"
            aria-checked={isChosen}
            onPress={() => setIsMetric(unit.isMetric)}
            style={styles.reach}
          >
            <Paragraph
              allowFontScaling={false}
              style={[
                styles.unit,
                unit.isMetric ? styles.left : styles.right,
                isChosen && styles.chosen,
                style,
              ]}
            >
              {unit.name}
            </Paragraph>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  units: { flexDirection: 'row', alignSelf: 'stretch', marginHorizontal: 2 * PADDING_INCREMENT },
  reach: { ...Layout.columnJustifyCenter },
  unit: {
    minWidth: 44,
    paddingVertical: PADDING_INCREMENT / 2,
    borderWidth: 1,
    borderColor: COLORS.BLUE,
    fontSize: 14,
    fontWeight: 'bold',
    textAlign: 'center',
    color: COLORS.BLUE,
  },
  left: { borderTopLeftRadius: PADDING_INCREMENT / 2, borderBottomLeftRadius: PADDING_INCREMENT / 2 },
  right: { borderTopRightRadius: PADDING_INCREMENT / 2, borderBottomRightRadius: PADDING_INCREMENT / 2 },
  chosen: { backgroundColor: COLORS.BLUE, color: COLORS.WHITE },
});
