/*
 * Dresses AbstractButton as a blue label without a background, which turns grey when disabled.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { AbstractButton, type AbstractButtonProps } from './AbstractButton';
import { COLORS } from './theme';

export type SecondaryButtonProps = AbstractButtonProps & {
  /** Applies to the container and to the label. */
  style?: StyleProp<ViewStyle & TextStyle>;
};

export function SecondaryButton({ style, testID = 'secondary-button', ...props }: SecondaryButtonProps) {
  // What stands before the spread is a default that callers can replace. What follows it is fixed,
  // so a passed buttonStyle or textStyle has no effect; callers use style. It goes to both parts:
  // a marginTop of 8 replaces the container's 16 and is also handed to the label.
  return (
    <AbstractButton
      numberOfLines={2}
      maxFontSizeMultiplier={2}
      adjustsFontSizeToFit
      {...props}
      buttonStyle={[styles.container, style]}
      disabledButtonStyle={styles.disabledContainer}
      textStyle={[styles.label, style]}
      disabledTextStyle={styles.disabledLabel}
      activityColor={COLORS.BLUE}
      testID={testID}
    />
  );
}

const styles = StyleSheet.create({
  container: { backgroundColor: COLORS.TRANSPARENT, borderRadius: 4, marginTop: 16 },
  disabledContainer: { backgroundColor: COLORS.LIGHT_GRAY, shadowOpacity: 0, elevation: 0 },
  label: {
    color: COLORS.BLUE,
    fontWeight: 'bold',
    fontSize: 14,
    textAlign: 'center',
    paddingHorizontal: 20,
    paddingVertical: 12,
  },
  disabledLabel: { color: COLORS.GRAY },
});
