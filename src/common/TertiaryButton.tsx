import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { AbstractButton, type AbstractButtonProps } from './AbstractButton';
import { COLORS } from './theme';

export type TertiaryButtonProps = Omit<AbstractButtonProps, 'testID'> & { style?: StyleProp<ViewStyle> };

export function TertiaryButton({ style, textStyle, ...props }: TertiaryButtonProps) {
  return (
    <AbstractButton
      numberOfLines={2}
      maxFontSizeMultiplier={2}
      adjustsFontSizeToFit
      {...props}
      buttonStyle={[styles.container, style]}
      disabledButtonStyle={styles.disabledContainer}
      textStyle={[styles.label, textStyle]}
      disabledTextStyle={styles.disabledLabel}
      activityColor={COLORS.BLACK}
      testID="tertiary-button"
    />
  );
}

const styles = StyleSheet.create({
  container: {
    backgroundColor: COLORS.TRANSPARENT,
    borderWidth: 1,
    borderColor: COLORS.LIGHT_GRAY,
    borderRadius: 4,
    marginTop: 16,
  },
  disabledContainer: { borderColor: COLORS.DISABLED_GRAY },
  label: {
    color: COLORS.BLUE,
    fontWeight: 'bold',
    fontSize: 14,
    textAlign: 'center',
    paddingHorizontal: 24,
    paddingVertical: 12,
  },
  disabledLabel: { color: COLORS.GRAY },
});
