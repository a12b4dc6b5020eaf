import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { move } from '@/common/kit/look/move';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { IS_IOS } from '@/platform/device/flags';
import { systemBarsHeight } from '@/platform/device/systemBars';
import { keepsFocusAbove } from '@/platform/scrolling/keepsFocusAbove';
import { closeOnBack } from '@/platform/windows/backButton';
import { useColumnSize } from '@/platform/windows/columnSize';
import { TAB_BAR_HEIGHT } from './LoggingTabBar';

/** The height of the collapsed card, without the safe area below it. Pages keep their content clear of it. */
export const SMALL_HEIGHT = PADDING_INCREMENT * (IS_IOS ? 8 : 11.5);

/** The style of what scrolls behind the collapsed card and its handle: in a browser no focused control hides there. */
export const BEHIND_CARD = keepsFocusAbove(SMALL_HEIGHT + 2 * PADDING_INCREMENT);

/** An open card leaves the bar at the top free. */
const ROOM_ABOVE = 45;

type BottomCardState = { isCollapsed: boolean; expand: () => void; collapse: () => void };

type BottomCardProps = {
  isExpandable?: boolean;
  isPulledUp: boolean;
  setIsPulledUp: (isPulledUp: boolean) => void;
  children: (state: BottomCardState) => React.ReactNode;
};

/** A card over the lower edge of the screen, which a touch on its handle pulls up. */
export function BottomCard({ isExpandable = true, isPulledUp, setIsPulledUp, children }: BottomCardProps) {
  const { height: windowHeight } = useColumnSize();
  const { top, bottom } = useSafeAreaInsets();
  const isCollapsed = !isPulledUp || !isExpandable;

  useFocusEffect(() => (isCollapsed ? undefined : closeOnBack(() => setIsPulledUp(false))));

  const small = SMALL_HEIGHT + bottom;
  const roomAbove = systemBarsHeight + TAB_BAR_HEIGHT + Math.max(top, ROOM_ABOVE);
  const height = isCollapsed ? small : windowHeight - roomAbove;
  const [shownHeight] = useState(() => new Animated.Value(height));
  useEffect(() => {
    const moving = move(shownHeight, {
      toValue: height,
      stiffness: 150,
      damping: 20,
      mass: 1,
      useNativeDriver: false,
    });
    moving.start();
    return () => moving.stop();
  }, [shownHeight, height]);

  return (
    <Animated.View style={[styles.card, { height: shownHeight, minHeight: small, paddingBottom: bottom }]}>
      {isExpandable && (
        <Pressable
          role="button"
          aria-label={isCollapsed ? 'Open the timer' : 'Close the timer'}
          aria-expanded={!isCollapsed}
          onPress={() => setIsPulledUp(isCollapsed)}
          style={[styles.handle, !isCollapsed && styles.handleOfExpanded]}
        >
          <View style={styles.bar} />
        </Pressable>
      )}
      {children({
        isCollapsed,
        expand: () => setIsPulledUp(true),
        collapse: () => setIsPulledUp(false),
      })}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    // With the keyboard open the screen is lower than the window, and an open card would be too high for it.
    maxHeight: '100%',
    flexDirection: 'row',
    padding: PADDING_INCREMENT,
    borderTopLeftRadius: 3 * PADDING_INCREMENT,
    borderTopRightRadius: 3 * PADDING_INCREMENT,
    backgroundColor: currentTheme === 'dark' ? COLORS.CARD_BACKGROUND : COLORS.BACKGROUND,
    shadowColor: COLORS.SHADOW,
    shadowOffset: { width: 0, height: -2 },
    shadowRadius: 6,
    shadowOpacity: 0.6,
    elevation: 8,
  },
  handle: {
    position: 'absolute',
    zIndex: 1,
    top: -10,
    left: 100,
    right: 100,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
  handleOfExpanded: { top: -50, height: 80, justifyContent: 'flex-end', paddingBottom: 15 },
  bar: { width: 40, height: 5, borderRadius: 2.5, backgroundColor: COLORS.GRAY },
});
