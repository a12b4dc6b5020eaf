/*
 * Draws a strip that announces a new rep max and, when a number of people is known, how many of
 * them were passed. Its movement lives in a set of animated values between 0 and 1: `play` turns a
 * timetable into a sequence for one value, the effect runs these sequences in parallel, and the
 * styles read the values as opacity, scale or width. The timetable starts on mount, and later
 * renders do not restart it. When it has run to its end, the parent is told through `onClose` and
 * can remove the strip.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { TrophyIcon } from '@/common/kit/pictures/TrophyIcon';
import { isMotionReduced } from '@/platform/device/motion';
import { useSayShown } from '@/platform/text/say';
import type { NewLiftRecord } from './newLiftRecord';

/** Where a value goes at which time, in milliseconds from the start. */
type Step = [at: number, to: number];

const MOVE_MS = 500;

/**
 * Steps give absolute times but a sequence needs gaps, so each wait is counted from the end of the
 * move before. For the container, [0, 1] ends at 500, and [6500, 0] then waits 6000 more. Steps
 * must be in order of time and at least `MOVE_MS` apart, or a wait would be negative.
 */
function play(value: Animated.Value, steps: Step[]) {
  const duration = isMotionReduced() ? 0 : MOVE_MS;
  let end = 0;
  return Animated.sequence(
    steps.flatMap(([at, toValue]) => {
      const wait = Animated.delay(at - end);
      // With reduced motion a move takes no time and the next wait is 500 longer, so values jump
      // but the steps keep their times.
      end = at + duration;
      // The bands animate their width, a layout property that the native driver does not support.
      return [wait, Animated.timing(value, { toValue, duration, useNativeDriver: false })];
    }),
  );
}

const PASSED_AT = 3000;
const CLOSING_AT = 6000;
const START = { container: 0, trophy: 0, record: 0, recordText: 0, passed: 0, passedText: 0 };

type PersonalRecordCelebrationAnimationProps = { record: NewLiftRecord; onClose: () => void };

/** The trophy comes first, then the record, then how many people it has passed; after seven seconds all is gone. */
export function PersonalRecordCelebrationAnimation({
  record: { reps, numberOfPeople },
  onClose,
}: PersonalRecordCelebrationAnimationProps) {
  // The number for the record that has started the animation: `record` may change while it runs.
  const [passed] = useState(numberOfPeople);
  const [values] = useState(() => {
    const entries = Object.entries(START).map(([name, value]) => [name, new Animated.Value(value)]);
    return Object.fromEntries(entries) as Record<keyof typeof START, Animated.Value>;
  });
  const recordText = `New ${reps} Rep Max!`;
  const passedText = passed && `You passed ${passed} ${passed === 1 ? 'person' : 'people'}`;
  useSayShown([recordText, passedText].filter(Boolean).join(' '));
  // `onClose` may be a new function at each render. As an effect event it stays out of the
  // dependencies, so a render does not restart the animation.
  const close = useEffectEvent(onClose);
  useEffect(() => {
    // With people to name, the green band leaves at 3000 and the pink one follows at 3050; without
    // them the record stays until 6000.
    const recordEnds = passed ? PASSED_AT : CLOSING_AT;
    const animation = Animated.parallel([
      play(values.container, [
        [0, 1],
        [CLOSING_AT + 500, 0],
      ]),
      play(values.trophy, [
        [50, 1],
        [CLOSING_AT + 200, 0],
      ]),
      play(values.record, [
        [150, 1],
        [recordEnds, 0],
      ]),
      play(values.recordText, [
        [500, 1],
        [recordEnds, 0],
      ]),
      ...(passed
        ? [
            play(values.passed, [
              [PASSED_AT + 50, 1],
              [CLOSING_AT, 0],
            ]),
            // After the other text has gone.
            play(values.passedText, [
              [PASSED_AT + MOVE_MS, 1],
              [CLOSING_AT, 0],
            ]),
          ]
        : []),
    ]);
    // Stopping calls this as well, with `finished` false, so an unmount does not report a close.
    animation.start(({ finished }) => {
      if (finished) close();
    });
    return () => animation.stop();
  }, [passed, values]);

  return (
    <Animated.View role="status" style={[styles.container, { opacity: values.container }]}>
      <Band color={COLORS.GREEN} share={values.record} />
      <Band color={COLORS.PINK_RED} share={values.passed} />
      <Animated.Text style={[styles.text, { opacity: values.recordText }]}>{recordText}</Animated.Text>
      {passed && (
        <Animated.Text style={[styles.text, { opacity: values.passedText }]}>{passedText}</Animated.Text>
      )}
      <Animated.View style={[styles.trophy, { transform: [{ scale: values.trophy }] }]}>
        <TrophyIcon fillColor={COLORS.WHITE} height={24} />
      </Animated.View>
    </Animated.View>
  );
}

const [WIDTH, HEIGHT] = [288, 45];

/** A stroke of the brush, drawn from the left. */
function Band({ color, share }: { color: string; share: Animated.Value }) {
  // The band clips a stroke of fixed width, so growing uncovers the drawing instead of stretching
  // it: at 0.5 the first 144 of 288 show.
  const width = share.interpolate({ inputRange: [0, 1], outputRange: [0, WIDTH] });
  return (
    <Animated.View style={[styles.band, { width }]}>
      <View style={styles.stroke}>
        <Svg aria-hidden width={WIDTH} height={HEIGHT} viewBox={`0 0 ${WIDTH} ${HEIGHT}`}>
          <Path
            fill={color}
            d="M9 9 L60 5 L118 7 L176 3 L240 6 L279 4 L272 9 L286 12 L276 16 L283 21 L274 25 L285 31 L271 34 L277 40 L214 38 L150 42 L92 39 L34 41 L5 38 L12 33 L2 29 L10 24 L4 18 L13 14 Z"
          />
        </Svg>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  container: {
    ...Layout.rowJustifiedCentered,
    width: 300,
    height: HEIGHT,
    backgroundColor: COLORS.WHITE,
  },
  band: { position: 'absolute', top: 0, left: 6, height: HEIGHT, overflow: 'hidden' },
  stroke: { width: WIDTH },
  text: {
    position: 'absolute',
    left: 64,
    right: 12,
    fontFamily: FontStyles.boldFont,
    fontSize: 14,
    textAlign: 'center',
    color: COLORS.ALWAYS_BLACK,
  },
  trophy: {
    ...Layout.columnJustifyCenter,
    position: 'absolute',
    left: 20,
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: COLORS.BLACK,
  },
});
