/*
 * Dresses TextButton as a filled blue button with a shadow; TextButton adds the common shape and
 * hands everything on to AbstractButton.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import type { AbstractButtonProps } from './AbstractButton';
import { TextButton } from './TextButton';

type PrimaryButtonProps = AbstractButtonProps & { style?: StyleProp<ViewStyle> };

export function PrimaryButton({ style, testID = 'primary-button', ...props }: PrimaryButtonProps) {
  // A buttonStyle or textStyle from the caller is replaced here; style is the way to change the
  // container, and wins over its defaults.
  return (
    <TextButton
      {...props}
      buttonStyle={[styles.container, style]}
      disabledButtonStyle={styles.disabledContainer}
      textStyle={styles.label}
      activityColor={COLORS.WHITE}
      testID={testID}
    />
  );
}

/**
 * The disabled container clears elevation as well as shadowOpacity, because Android draws its
 * shadow from elevation.
 */
const styles = StyleSheet.create({
  container: {
    backgroundColor: COLORS.BLUE,
    paddingHorizontal: 24,
    paddingVertical: 12,
    shadowColor: COLORS.SHADOW,
    shadowOffset: { width: 0, height: 1 },
    shadowOpacity: 0.8,
    shadowRadius: 2,
    elevation: 2,
  },
  disabledContainer: { backgroundColor: COLORS.LIGHT_GRAY, shadowOpacity: 0, elevation: 0 },
  // Dark on the lighter blue of the dark theme, where white is hard to read.
  label: { color: COLORS.WHITE },
});
