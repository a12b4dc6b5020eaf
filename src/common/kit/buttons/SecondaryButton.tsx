/*
 * Dresses TextButton as a button that has no fill until it is disabled.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import type { AbstractButtonProps } from './AbstractButton';
import { TextButton } from './TextButton';

type SecondaryButtonProps = AbstractButtonProps & {
  /** Applies to the container and to the label. */
  style?: StyleProp<ViewStyle & TextStyle>;
};

/**
 * Because style goes to two nested elements, spacing in it counts twice: a paddingHorizontal of 10
 * puts 20 on each side of the text.
 */
export function SecondaryButton({ style, testID = 'secondary-button', ...props }: SecondaryButtonProps) {
  return (
    <TextButton
      {...props}
      buttonStyle={[styles.container, style]}
      disabledButtonStyle={styles.disabledContainer}
      textStyle={style}
      activityColor={COLORS.BLUE}
      testID={testID}
    />
  );
}

const styles = StyleSheet.create({
  container: { paddingHorizontal: 20, paddingVertical: 12 },
  disabledContainer: { backgroundColor: COLORS.LIGHT_GRAY },
});
