/*
 * Turns touches into a zoom, kept as a scale and an offset and drawn as a transform. `begin`
 * records the grip and looks for a double tap; `move` compares the new grip with the last one,
 * lets `follow` work out the next zoom and hands it to `show`. Zoom, grip and size live in refs,
 * so a gesture does not render the component again.
 */
import { useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, StyleSheet, View, type ViewStyle } from 'react-native';
import { DOUBLE_TAP_MS } from '@/common/useSingleTap';
import { readColumnLeft } from '@/platform/windows/columnSize';
import { follow, type Grip, UNZOOMED, type Zoom } from './zoom';

const DOUBLE_TAP_SCALE = 2.5;

/** Two fingers, or a double click, make larger what it holds, and one finger moves it. */
export function ZoomArea({ children }: { children: React.ReactNode }) {
  // The initializer runs once per mount, so the same three animated values stay bound to the view.
  const [drawn] = useState(() => ({
    scale: new Animated.Value(1),
    x: new Animated.Value(0),
    y: new Animated.Value(0),
  }));
  const zoom = useRef<Zoom>(UNZOOMED);
  const grip = useRef<Grip>(undefined);
  const tappedAt = useRef(0);
  const size = useRef({ width: 0, height: 0 });

  // The ref and the drawn values must change together: the next movement is reckoned from the ref,
  // while the screen shows the values.
  function show(next: Zoom) {
    zoom.current = next;
    for (const key of ['scale', 'x', 'y'] as const) drawn[key].setValue(next[key]);
  }

  // Measures the middle between the fingers from the centre of the area. At a width of 400 and a
  // column that starts at 0, fingers at 250 and 350 give (600 - 400) / 2 = 100. A single finger
  // counts as both, so its distance is 0, by which `move` tells one finger from two.
  function gripOf({ nativeEvent }: GestureResponderEvent): Grip {
    const { width, height } = size.current;
    const [one, other = one] = nativeEvent.touches;
    return {
      x: (one.pageX + other.pageX - width) / 2 - readColumnLeft(),
      y: (one.pageY + other.pageY - height) / 2,
      distance: Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY),
    };
  }

  function begin(event: GestureResponderEvent) {
    grip.current = gripOf(event);
    const isDoubleTap = Date.now() - tappedAt.current < DOUBLE_TAP_MS;
    // Reset to 0 after a double tap, so that a quick third tap starts a new pair.
    tappedAt.current = isDoubleTap ? 0 : Date.now();
    if (!isDoubleTap) return;
    // An enlarged picture goes back to its first size. Otherwise a pinch is imitated at the tapped
    // point, with the distance growing from 1 to 2.5.
    const isZoomed = zoom.current.scale > 1;
    const { x, y } = grip.current;
    show(
      isZoomed
        ? UNZOOMED
        : follow(UNZOOMED, { x, y, distance: 1 }, { x, y, distance: DOUBLE_TAP_SCALE }, size.current),
    );
  }

  function move(event: GestureResponderEvent) {
    const next = gripOf(event);
    // When a finger is added or lifted, the next movement counts from there: otherwise the picture would jump.
    const isSameGrip = grip.current && grip.current.distance > 0 === next.distance > 0;
    if (grip.current && isSameGrip) show(follow(zoom.current, grip.current, next, size.current));
    grip.current = next;
  }

  return (
    <View
      onLayout={({ nativeEvent }) => {
        size.current = nativeEvent.layout;
      }}
      onStartShouldSetResponder={() => true}
      onResponderGrant={begin}
      onResponderMove={move}
      onResponderTerminationRequest={() => false}
      style={styles.area}
    >
      <Animated.View
        style={[
          styles.content,
          { transform: [{ translateX: drawn.x }, { translateY: drawn.y }, { scale: drawn.scale }] },
        ]}
      >
        {children}
      </Animated.View>
    </View>
  );
}

/**
 * `content` takes no touches, so they land on the area, which handles the gestures.
 */
const styles = StyleSheet.create({
  // Otherwise a browser would make the whole page larger, and a double click would select the picture.
  area: {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    touchAction: 'none',
    userSelect: 'none',
  } as ViewStyle,
  content: { flex: 1, pointerEvents: 'none' },
});
