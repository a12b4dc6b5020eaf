import { useEffect } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { getTopWindow, onWindowChange } from '@/platform/windows/windowOrder';
import { isUnread, noteTap, REACH, readScreen, type StrayTapFilterProps } from './strayTaps';

let last = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
/** When a screen, a dialog or a menu has come or gone. */
let changedAt = Number.NEGATIVE_INFINITY;

const noteChange = () => {
  changedAt = performance.now();
};

/** `place` is the window or the screen that is open. */
function isStray({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent, place: unknown) {
  const time = performance.now();
  const isAgain = last.time < changedAt && Math.hypot(x - last.x, y - last.y) < REACH;
  if (isAgain && isUnread(time, changedAt, place)) return true;
  noteTap(time, place);
  last = { x, y, time };
  return false;
}

/**
 * Takes the taps that are not meant for what they hit. A phone lets them through as soon as a screen has slid in, and
 * to dialogs at once. Their windows stand inside the app's outermost view, which is asked first who takes a touch.
 */
export function StrayTapFilter({ navigation, children }: StrayTapFilterProps) {
  useEffect(() => {
    let shown: string | undefined;
    const stopFollowing = navigation.addListener('state', () => {
      const screen = readScreen(navigation);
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
    <View
      onStartShouldSetResponderCapture={(event) => isStray(event, getTopWindow() ?? readScreen(navigation))}
      style={styles.app}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ app: { flex: 1 } });
