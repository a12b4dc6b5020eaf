/*
 * Gives AbstractButton a fixed look for list headers, without the line limit and the shrinking
 * text that TextButton would bring.
 */
import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { AbstractButton, type AbstractButtonProps } from './AbstractButton';

/** The text button at the ends of a list's header. */
export function ListHeaderButton(props: AbstractButtonProps) {
  // The spread comes first, so a caller can't change the props named after it; a
  // disabledButtonStyle still gets through.
  return (
    <AbstractButton
      {...props}
      allowFontScaling={false}
      buttonStyle={styles.container}
      textStyle={styles.label}
      disabledTextStyle={styles.disabledLabel}
      activityColor={COLORS.BLUE}
    />
  );
}

const styles = StyleSheet.create({
  container: { backgroundColor: COLORS.TRANSPARENT, borderRadius: 4, marginHorizontal: 4, zIndex: 10 },
  label: {
    color: COLORS.BLUE,
    textAlign: 'center',
    fontWeight: '700',
    fontSize: 16,
    paddingHorizontal: 4,
    paddingVertical: 12,
  },
  disabledLabel: { color: COLORS.GRAY },
});
