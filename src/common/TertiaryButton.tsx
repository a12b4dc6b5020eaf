/*
 * Dresses TextButton with a thin grey border, which changes its colour when disabled.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type { AbstractButtonProps } from './AbstractButton';
import { TextButton } from './TextButton';
import { COLORS } from './theme';

/**
 * The test ID is fixed below, so callers can't pass one.
 */
type TertiaryButtonProps = Omit<AbstractButtonProps, 'testID'> & { style?: StyleProp<ViewStyle> };

export function TertiaryButton({ style, textStyle, ...props }: TertiaryButtonProps) {
  // A textStyle is merged over the label's, but a passed buttonStyle is replaced: the container is
  // changed through style.
  return (
    <TextButton
      {...props}
      buttonStyle={[styles.container, style]}
      disabledButtonStyle={styles.disabledContainer}
      textStyle={[styles.label, textStyle]}
      activityColor={COLORS.BLACK}
      testID="tertiary-button"
    />
  );
}

const styles = StyleSheet.create({
  container: { borderWidth: 1, borderColor: COLORS.LIGHT_GRAY },
  disabledContainer: { borderColor: COLORS.DISABLED_GRAY },
  label: { paddingHorizontal: 24, paddingVertical: 12 },
});
