import { useEffect } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { onWindowChange } from '@/platform/windows/windowOrder';
import { EXPECTED_MS, REACH, type StrayTapFilterProps, UNREAD_MS } from './strayTaps';

let last = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY, unreadMs: UNREAD_MS };
/** When a screen, a dialog or a menu has come or gone. */
let changedAt = Number.NEGATIVE_INFINITY;

const noteChange = () => {
  changedAt = performance.now();
};

function isStray({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent) {
  const time = performance.now();
  const isAgain = last.time < changedAt && Math.hypot(x - last.x, y - last.y) < REACH;
  if (isAgain && time - changedAt < last.unreadMs) return true;
  last = { x, y, time, unreadMs: UNREAD_MS };
  return false;
}

/** For a button that people press several times in a row, though each time another screen comes. */
export function expectAnotherTap() {
  last.unreadMs = EXPECTED_MS;
}

/**
 * Takes the taps that are not meant for what they hit. A phone lets them through as soon as a screen has slid in, and
 * to dialogs at once. Their windows stand inside the app's outermost view, which is asked first who takes a touch.
 */
export function StrayTapFilter({ navigation, children }: StrayTapFilterProps) {
  useEffect(() => {
    let shown: string | undefined;
    const stopFollowing = navigation.addListener('state', () => {
      const screen = navigation.getCurrentRoute()?.key;
      if (screen !== shown) noteChange();
      shown = screen;
    });
    const stopListening = onWindowChange(noteChange);
    return () => {
      stopFollowing();
      stopListening();
    };
  }, [navigation]);
  return (
    <View onStartShouldSetResponderCapture={isStray} style={styles.app}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ app: { flex: 1 } });
