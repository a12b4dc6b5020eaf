/*
 * Draws a number field between two arrows, with a suffix such as a unit behind the number. It
 * keeps no number of its own: typing and the arrows both report through onChange, and the new
 * number appears once the parent passes it back as value. The arrows take their targets from
 * stepDown and stepUp, so they move to multiples of 5 instead of adding or subtracting a flat 5.
 */
import { StyleSheet, View } from 'react-native';
import { WholeNumberInput } from '@/common/kit/fields/WholeNumberInput';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { TouchArea } from '@/platform/touch/TouchArea';
import { stepDown, stepUp } from './percentages';

type NumericSelectorProps = {
  /** What is chosen, for screen readers. */
  label: string;
  /**
   * The arrows calculate from this value, so two quick taps advance two steps only if the parent
   * has rendered in between.
   */
  value: number;
  /**
   * Receives the complete new value, not the difference: the upper arrow at 83 reports 85.
   */
  onChange: (value: number) => void;
  suffix: string;
};

/** A number to type, or to move in steps. */
export function NumericSelector({ label, value, onChange, suffix }: NumericSelectorProps) {
  return (
    <View style={Layout.rowJustifiedCentered}>
      <TouchArea aria-label={`Less ${label}`} onPress={() => onChange(stepDown(value))}>
        <Icon name="menu-down" size={24} color={COLORS.FOREGROUND} />
      </TouchArea>
      <View style={styles.box}>
        <NumberField label={label} value={value} onChange={onChange} />
        <Paragraph>{` ${suffix}`}</Paragraph>
      </View>
      <TouchArea aria-label={`More ${label}`} onPress={() => onChange(stepUp(value))}>
        <Icon name="menu-up" size={24} color={COLORS.FOREGROUND} />
      </TouchArea>
    </View>
  );
}

type NumberFieldProps = Pick<NumericSelectorProps, 'label' | 'value' | 'onChange'>;

export const NumberField = ({ label, value, onChange }: NumberFieldProps) => (
  <WholeNumberInput aria-label={label} value={value} onChangeValue={onChange} style={styles.field} />
);

/**
 * The field has a fixed width, so the arrows keep their place while the number gains or loses
 * digits.
 */
const styles = StyleSheet.create({
  box: {
    ...Layout.rowJustifiedCentered,
    marginHorizontal: 2 * PADDING_INCREMENT,
    padding: 10,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: COLORS.LIGHT_GRAY,
  },
  field: {
    minWidth: 60,
    width: 72,
    fontFamily: FontStyles.boldFont,
    fontSize: 24,
    textAlign: 'center',
    color: COLORS.BLUE,
  },
});
