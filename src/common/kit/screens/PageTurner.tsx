/*
 * Puts a previous and a next button around optional children. It keeps no page of its own: a press
 * asks for the neighbouring index through `turnTo`, and nothing changes here until the caller
 * passes a new `pageIndex`.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { TouchArea } from '@/platform/touch/TouchArea';
import { useTurningFocus } from './useTurningFocus';

type PageTurnerProps = {
  /**
   * Counts from 0, so with three pages the last is 2.
   */
  pageIndex: number;
  pageCount: number;
  turnTo: (index: number) => void;
  /** What is turned, for those who do not see where the buttons stand. */
  what?: string;
  color?: string;
  style?: StyleProp<ViewStyle>;
  /** Between the two buttons. */
  children?: React.ReactNode;
};

/** For whoever can't swipe: the way to the page before and to the next one. */
export function PageTurner({
  pageIndex,
  pageCount,
  turnTo,
  what = 'page',
  color = COLORS.BLACK,
  style,
  children,
}: PageTurnerProps) {
  const isOnFirst = pageIndex === 0;
  // With a single page both ends are true, and both buttons are disabled and unseen.
  const isOnLast = pageIndex === pageCount - 1;
  const { back, forward, notePress } = useTurningFocus(isOnFirst, isOnLast);
  // Makes the handler for one direction: from page 1, `turn(-1)` asks for page 0. There is no
  // range check, since the button at either end is disabled.
  const turn = (by: number) => () => {
    // Comes before the turn, which may disable the very button that was pressed.
    notePress();
    turnTo(pageIndex + by);
  };
  return (
    <View style={[styles.row, style]}>
      <TouchArea
        ref={back}
        aria-label={`Previous ${what}`}
        disabled={isOnFirst}
        onPress={turn(-1)}
        style={isOnFirst && styles.nowhere}
      >
        <Icon name="chevron-left" color={color} />
      </TouchArea>
      {children}
      <TouchArea
        ref={forward}
        aria-label={`Next ${what}`}
        disabled={isOnLast}
        onPress={turn(1)}
        style={isOnLast && styles.nowhere}
      >
        <Icon name="chevron-right" color={color} />
      </TouchArea>
    </View>
  );
}

/**
 * An unseen button keeps its room, so the children between the two don't shift at the ends.
 */
const styles = StyleSheet.create({
  row: { ...Layout.rowJustifiedCentered, gap: PADDING_INCREMENT },
  nowhere: { opacity: 0 },
});
