/*
 * Dresses TextButton as an outlined button, whose label keeps TextButton's blue.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import type { AbstractButtonProps } from './AbstractButton';
import { TextButton } from './TextButton';

/**
 * The test ID is left out because a fixed one is set.
 */
type TertiaryButtonProps = Omit<AbstractButtonProps, 'testID'> & { style?: StyleProp<ViewStyle> };

export function TertiaryButton({ style, ...props }: TertiaryButtonProps) {
  // A caller's textStyle passes through to the label, while a buttonStyle is replaced by the
  // container and style.
  return (
    <TextButton
      {...props}
      buttonStyle={[styles.container, style]}
      disabledButtonStyle={styles.disabledContainer}
      activityColor={COLORS.BLACK}
      testID="tertiary-button"
    />
  );
}

const styles = StyleSheet.create({
  container: {
    borderWidth: 1,
    borderColor: COLORS.LIGHT_GRAY,
    paddingHorizontal: 24,
    paddingVertical: 12,
  },
  disabledContainer: { borderColor: COLORS.DISABLED_GRAY },
});
