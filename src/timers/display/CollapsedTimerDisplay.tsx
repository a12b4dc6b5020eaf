/*
 * Draws the timer at the small size of the collapsed card and turns touches into store actions.
 * The position from `usePosition` picks the face: the count-in, a full ring while counting up, an
 * emptying ring while counting down, or a start ring when idle. Touches differ by phase: counting
 * up, a tap pauses or resumes and a long press asks to stop; counting down, a tap asks to stop. An
 * idle rest timer also gets steps of 15 seconds on both sides of its ring.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { actionOn } from '@/common/text';
import { formatTimerTime } from '@/common/time';
import { useAppDispatch } from '@/core/hooks';
import { pauseOrResumeTimer, startTimer, stopTimer } from '@/timers/engine';
import { changeRest } from '@/timers/forms/changeRest';
import { getIntervals } from '@/timers/intervals';
import type { TimerSetup } from '@/timers/setup';
import { usePosition } from '@/timers/usePosition';
import { askToStop } from './askToStop';
import { CountIn } from './CountIn';
import { StartGlyph } from './Glyphs';
import { ProgressRing } from './ProgressRing';
import { TimeText } from './TimeText';

/**
 * Shared by the start ring and both running rings, so the ring keeps its size when the phase
 * changes. `SmallTime` derives its width from it, too.
 */
const RING = { diameter: 60, strokeWidth: 3 };

/** The timer between the buttons of the collapsed card. */
export function CollapsedTimerDisplay({ setup }: { setup: TimerSetup }) {
  const dispatch = useAppDispatch();
  const position = usePosition();
  const stop = () => dispatch(stopTimer());

  switch (position.phase) {
    case 'countIn':
      return <CountIn second={position.second} isSmall />;
    // Counting up has no length to measure against, so no `share` is passed and the ring stays
    // full.
    case 'up':
      return (
        <Pressable
          role="button"
          aria-label={`${position.isPaused ? 'Resume' : 'Pause'}, ${formatTimerTime(position.seconds)}`}
          onPress={() => dispatch(pauseOrResumeTimer())}
          onLongPress={() => askToStop(stop)}
        >
          <ProgressRing {...RING} color={COLORS.GREEN}>
            <SmallTime seconds={position.seconds} />
          </ProgressRing>
        </Pressable>
      );
    case 'down': {
      // The ring is measured against the current interval, not the whole timer, so it is full
      // again when the next interval begins: 15 of 60 seconds left give a share of 0.25.
      const { interval, secondsLeft } = position;
      // Exactly 10 seconds left already counts as the ending. Ring and digits turn red together,
      // but before that the digits have the foreground colour and the ring is green.
      const isEnding = secondsLeft <= 10;
      return (
        <Pressable
          role="button"
          aria-label={`Stop the timer, ${formatTimerTime(secondsLeft)} left`}
          onPress={() => askToStop(stop)}
        >
          <ProgressRing
            {...RING}
            dashGap={8}
            share={secondsLeft / interval.seconds}
            color={isEnding ? COLORS.RED : COLORS.GREEN}
          >
            <SmallTime seconds={secondsLeft} color={isEnding ? COLORS.RED : COLORS.FOREGROUND} />
          </ProgressRing>
        </Pressable>
      );
    }
    case 'idle':
      return setup.kind === 'Rest' ? (
        <View style={Layout.rowJustifiedCentered}>
          <RestStep icon="minus" seconds={-15} />
          <StartRing setup={setup} />
          <RestStep icon="plus" seconds={15} />
        </View>
      ) : (
        <StartRing setup={setup} />
      );
  }
}

/**
 * The width is 60 - 10 = 50, a little less than the 54 inside the stroke. Four digits and one mark
 * take 2.88 font sizes, which would allow 17.4, so the cap of 14 holds; five digits and two marks
 * take 3.81 and shrink the text to about 13.
 */
const SmallTime = ({ seconds, color }: { seconds: number; color?: string }) => (
  <TimeText text={formatTimerTime(seconds)} width={RING.diameter - 10} largest={14} isBold color={color} />
);

function StartRing({ setup }: { setup: TimerSetup }) {
  const dispatch = useAppDispatch();
  // With no intervals this is undefined, and `undefined > 0` is false, so a missing length and a
  // length of zero both end up without a duration under the glyph.
  const first = getIntervals(setup)[0]?.seconds;
  const duration = first > 0 ? formatTimerTime(first) : '';
  // These kinds run in a green ring, so their start ring is green already; the others start out
  // blue.
  const countsUp = setup.kind === 'Stopwatch' || setup.kind === 'For Time';
  return (
    <Pressable
      role="button"
      aria-label={actionOn(duration, 'Start the timer')}
      onPress={() => dispatch(startTimer())}
    >
      <ProgressRing {...RING} color={countsUp ? COLORS.GREEN : COLORS.BLUE}>
        <StartGlyph size={22} />
        {duration ? <Paragraph style={styles.duration}>{duration}</Paragraph> : null}
      </ProgressRing>
    </Pressable>
  );
}

/**
 * The type admits only 15 and -15 because the spoken labels name that number outright. Another
 * step needs new labels as well.
 */
function RestStep({ icon, seconds }: { icon: 'minus' | 'plus'; seconds: 15 | -15 }) {
  const dispatch = useAppDispatch();
  return (
    <IconButton
      iconKey={icon}
      aria-label={seconds > 0 ? '15 seconds more' : '15 seconds less'}
      onPress={() => dispatch(changeRest(seconds))}
      overrideButtonStyle={styles.step}
    />
  );
}

const styles = StyleSheet.create({
  duration: { fontSize: 14, lineHeight: 18 },
  step: { margin: PADDING_INCREMENT },
});
