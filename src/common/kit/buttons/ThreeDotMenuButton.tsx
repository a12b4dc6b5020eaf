/*
 * Renders a round button with three dots that calls onPress. While it is busy, a spinner takes the
 * place of the dots and the button is disabled.
 */
import { ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { TouchArea } from '@/platform/touch/TouchArea';

type ThreeDotMenuButtonProps = {
  onPress: () => void;
  /**
   * Comes after the circle's own style, so it can replace size and colour too.
   */
  overrideStyle?: StyleProp<ViewStyle>;
  /** Turns, and takes no tap. */
  isBusy?: boolean;
  /** Whose menu it opens. */
  'aria-label'?: string;
};

export function ThreeDotMenuButton({
  onPress,
  overrideStyle,
  isBusy = false,
  'aria-label': label = 'Session menu',
}: ThreeDotMenuButtonProps) {
  return (
    <TouchArea
      reach={2}
      aria-label={label}
      aria-busy={isBusy}
      disabled={isBusy}
      onPress={onPress}
      style={[styles.circle, overrideStyle]}
    >
      {isBusy ? (
        <ActivityIndicator color={COLORS.BLUE} />
      ) : (
        <Icon name="dots-horizontal" size={32} color={COLORS.BLUE} />
      )}
    </TouchArea>
  );
}

/**
 * The circle is 42 wide, and a reach of 2 on each side makes it 46 to a thumb. Any radius from 21
 * up keeps it round.
 */
const styles = StyleSheet.create({
  circle: {
    ...Layout.columnJustifyCenter,
    width: 42,
    height: 42,
    borderRadius: 42,
    backgroundColor: COLORS.BLUE_70_PERCENT,
  },
});
