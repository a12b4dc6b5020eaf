/*
 * Lets a whole-number intensity be chosen by dragging a thumb, tapping the track, pressing the two
 * step buttons, using the keyboard or through a screen reader. The value belongs to the parent:
 * each way ends in `onChange`, and the thumb is placed from the `value` that comes back. `useDrag`
 * holds what is local, namely the measured travel and the thumb's place during a drag. The track
 * must have been laid out before places can be turned into values, so the thumb stays invisible
 * until then.
 */
import { type ComponentRef, useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import type { IconName } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { say } from '@/platform/text/say';
import { INTENSITY_TEXT_VALUES, MAX_VALUE, MIN_VALUE } from './intensity';

/**
 * The thumb's left edge can travel the container's width less one thumb: in a container of 340 the
 * travel, called `width` below, is 300.
 */
const THUMB = 40;
/**
 * Padding that enlarges the touch area around the thumb to 60 by 60. It is subtracted again from
 * `left`, so at position 0 the visible thumb still begins at the container's edge.
 */
const INSET = 10;
/**
 * The stops are spread evenly, at 0, 0.25, 0.5, 0.75 and 1. As red comes twice, the last quarter
 * is plain red.
 */
const GREEN_TO_RED_GRADIENT = [COLORS.GREEN, COLORS.CHAMPION_GOLD, COLORS.RED_GOLD, COLORS.RED, COLORS.RED];

const describe = (value: number) => `${value}, ${INTENSITY_TEXT_VALUES[value]}`;

type IntensitySliderProps = { value: number | null; onChange: (value: number) => void };

/** How hard it was, from 0 to 10; nothing is chosen until the thumb has been moved. */
export function IntensitySlider({ value, onChange }: IntensitySliderProps) {
  const { width, setWidth, position, isDragged, dragHandlers } = useDrag(value, onChange);
  const text = value === null ? '' : INTENSITY_TEXT_VALUES[value];
  const track = useRef<ComponentRef<typeof View>>(null);
  // The track is measured at the time of the tap, because scrolling may have moved it since
  // layout. Half a thumb is taken off so that the thumb's centre lands under the finger: with the
  // track at 20, a travel of 300 and a tap at 190, the place is 150 and the value 5.
  const chooseAt = ({ nativeEvent: { pageX } }: GestureResponderEvent) =>
    track.current?.measureInWindow((left) => onChange(valueAt(pageX - left - THUMB / 2, width)));
  // An unchosen value counts as 0, so the first step up gives 1, and the first step down chooses
  // the minimum.
  const next = (by: number) => Math.min(MAX_VALUE, Math.max(MIN_VALUE, (value ?? 0) + by));
  const drawStep = (icon: IconName, label: string, by: number) => (
    <IconButton
      iconKey={icon}
      aria-label={label}
      onPress={() => {
        onChange(next(by));
        // `value` is still the one of this render here, even after `onChange`, so `next(by)` gives
        // the same number again and the new value is spoken.
        say(describe(next(by)));
      }}
      overrideButtonStyle={styles.step}
      overrideIconStyle={styles.stepIcon}
    />
  );
  return (
    <View>
      <View style={styles.head}>
        {drawStep('menu-down', 'Less intense', -1)}
        <Paragraph style={styles.label}>{`${value ?? ''} - ${text}`}</Paragraph>
        {drawStep('menu-up', 'More intense', 1)}
      </View>
      <View
        ref={track}
        onStartShouldSetResponder={() => true}
        onResponderRelease={chooseAt}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width - THUMB)}
        style={styles.container}
      >
        <View style={styles.track}>
          <Svg width="100%" height="100%" aria-hidden>
            <Defs>
              <LinearGradient id="intensity" x1="0" y1="0" x2="1" y2="0">
                {GREEN_TO_RED_GRADIENT.map((color, index) => (
                  // biome-ignore lint/suspicious/noArrayIndexKey: a stop is its place
                  <Stop key={index} offset={index / (GREEN_TO_RED_GRADIENT.length - 1)} stopColor={color} />
                ))}
              </LinearGradient>
            </Defs>
            <Rect width="100%" height="100%" fill="url(#intensity)" />
          </Svg>
        </View>
        <View
          {...dragHandlers}
          accessible
          role="slider"
          tabIndex={0}
          aria-label="Intensity"
          aria-valuemin={MIN_VALUE}
          aria-valuemax={MAX_VALUE}
          aria-valuenow={value ?? MIN_VALUE}
          aria-valuetext={value === null ? 'Not chosen' : describe(value)}
          accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
          onAccessibilityAction={({ nativeEvent }) =>
            onChange(next(nativeEvent.actionName === 'increment' ? 1 : -1))
          }
          onKeyDown={({ nativeEvent: { key } }) => {
            // `next` stops at the limits, so holding an arrow key down can't leave the range.
            if (key === 'ArrowRight' || key === 'ArrowUp') onChange(next(1));
            if (key === 'ArrowLeft' || key === 'ArrowDown') onChange(next(-1));
            if (key === 'Home') onChange(MIN_VALUE);
            if (key === 'End') onChange(MAX_VALUE);
          }}
          style={[styles.reach, { left: position - INSET, opacity: width > 0 ? 1 : 0 }]}
        >
          <View style={[styles.thumb, isDragged && styles.dragged]}>
            <Paragraph allowFontScaling={false} style={styles.number}>
              {value}
            </Paragraph>
          </View>
        </View>
      </View>
      <View style={styles.ends}>
        <Paragraph>{MIN_VALUE}</Paragraph>
        <Paragraph>{MAX_VALUE}</Paragraph>
      </View>
    </View>
  );
}

/**
 * Places beyond the ends count as the ends. With a width of 300, place 100 gives 3.33 and so 3.
 * The width has to be above 0, since 0 / 0 is NaN.
 */
const valueAt = (place: number, width: number) =>
  Math.round((Math.min(width, Math.max(0, place)) / width) * MAX_VALUE);

/** While it is dragged the thumb follows the finger, then it stands on its value. */
function useDrag(value: number | null, onChange: (value: number) => void) {
  const [width, setWidth] = useState(0);
  // Undefined means no drag. A test for truthiness wouldn't do, as 0 is a valid place at the left
  // end.
  const [dragged, setDragged] = useState<number>();
  const position = dragged ?? ((value ?? 0) / MAX_VALUE) * width;

  // A ref, because the later move events need it and changing it calls for no render.
  const start = useRef({ pageX: 0, position: 0 });
  const moveTo = ({ nativeEvent }: GestureResponderEvent) => {
    // Counted from the start of the drag, not from the last move, so clamping loses nothing: a
    // finger that overshoots the end has to come back before the thumb follows. From place 90, a
    // finger moved by 50 gives 140.
    const next = start.current.position + nativeEvent.pageX - start.current.pageX;
    const within = Math.min(width, Math.max(0, next));
    setDragged(within);
    // Until the first layout the width is 0 and no value can be worked out.
    if (width > 0) onChange(valueAt(within, width));
  };
  const dragHandlers = {
    onStartShouldSetResponder: () => true,
    onMoveShouldSetResponder: () => true,
    // During a drag the page may not take over the touch to scroll.
    onResponderTerminationRequest: () => false,
    onResponderGrant: ({ nativeEvent }: GestureResponderEvent) => {
      // Keeps the thumb from jumping to the finger. A touch that never moves sets neither a place
      // nor a value.
      start.current = { pageX: nativeEvent.pageX, position };
      // On Android this keeps the page from taking over as soon as the finger strays up or down.
      return true;
    },
    onResponderMove: moveTo,
    // Without a dragged place the thumb settles on its value: released at 140 of 300 the value is
    // 5, so it goes to 150.
    onResponderRelease: () => setDragged(undefined),
    // The system can still take the touch away. Without this the thumb would stay where the drag
    // broke off.
    onResponderTerminate: () => setDragged(undefined),
  };
  return { width, setWidth, position, isDragged: dragged !== undefined, dragHandlers };
}

const styles = StyleSheet.create({
  head: Layout.rowRowSpaceBetween,
  step: { margin: 0, borderWidth: 0 },
  stepIcon: { fontSize: 40 },
  label: { flex: 1, fontWeight: 'bold', textAlign: 'center' },
  container: { height: THUMB + 2 * INSET, justifyContent: 'center' },
  track: { height: 20, marginHorizontal: INSET, borderRadius: 10, overflow: 'hidden' },
  // Without `touchAction` a browser would scroll the page with the finger.
  reach: { position: 'absolute', padding: INSET, touchAction: 'none', cursor: 'pointer' } as ViewStyle,
  thumb: {
    ...Layout.columnJustifyCenter,
    width: THUMB,
    height: THUMB,
    borderRadius: THUMB / 2,
    borderWidth: 2,
    borderColor: COLORS.BLUE,
    backgroundColor: COLORS.WHITE,
  },
  dragged: { backgroundColor: COLORS.BACKGROUND },
  number: { fontSize: 20, lineHeight: 28, fontWeight: 'bold', color: COLORS.BLUE },
  ends: { ...Layout.rowRowSpaceBetween, paddingHorizontal: PADDING_INCREMENT },
});
