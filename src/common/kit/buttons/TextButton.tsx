/*
 * Puts a common shape and label under the caller's styles. The line limit and text scaling stand
 * before the spread, so callers can change them; disabledTextStyle stands after it, and can't be
 * changed.
 */
import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { AbstractButton, type AbstractButtonProps } from './AbstractButton';

/** What the primary, the secondary and the tertiary button have in common. */
export function TextButton({ buttonStyle, textStyle, ...props }: AbstractButtonProps) {
  return (
    <AbstractButton
      numberOfLines={2}
      maxFontSizeMultiplier={2}
      adjustsFontSizeToFit
      {...props}
      buttonStyle={[styles.container, buttonStyle]}
      textStyle={[styles.label, textStyle]}
      disabledTextStyle={styles.disabledLabel}
    />
  );
}

const styles = StyleSheet.create({
  container: { borderRadius: 4, marginTop: 16 },
  label: { color: COLORS.BLUE, fontWeight: 'bold', fontSize: 14, textAlign: 'center' },
  disabledLabel: { color: COLORS.GRAY },
});
