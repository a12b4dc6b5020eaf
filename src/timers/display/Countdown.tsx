/*
 * Draws a running countdown on the expanded card: a ring that empties with the current interval,
 * the time inside it, and controls that depend on the kind of timer. A tap on the ring asks before
 * it stops the timer, while the reset button stops it at once. The rounds counted in an Amrap live
 * in the store, so they do not depend on this component staying mounted. The hook for the ring's
 * size is exported, which lets the full-size stopwatch draw its ring equally large.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { HapticFeedback } from '@/common/kit/buttons/HapticFeedback';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { formatTimerTime } from '@/common/time';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useColumnSize } from '@/platform/windows/columnSize';
import { stopTimer } from '@/timers/engine';
import type { Position } from '@/timers/position';
import type { TimerSetup } from '@/timers/setup';
import { countRounds } from '@/timers/timer';
import { askToStop } from './askToStop';
import { ResetGlyph } from './Glyphs';
import { ProgressRing } from './ProgressRing';
import { TimeText } from './TimeText';

/**
 * The position is narrowed to the phase that has `interval` and `secondsLeft`, so the caller must
 * check the phase before it renders this.
 */
type CountdownProps = { setup: TimerSetup; position: Extract<Position, { phase: 'down' }> };

/** A timer that counts down, on the whole card. */
export function Countdown({ setup, position: { interval, secondsLeft } }: CountdownProps) {
  const dispatch = useAppDispatch();
  const diameter = useRingDiameter();
  const stop = () => dispatch(stopTimer());
  // Setups with a `rounds` field show the round and the total above the time and the interval's
  // title below it; the `in` check also narrows the type so that `setup.rounds` can be read. The
  // time may fill the diameter less 50: in a ring of 300, four digits and one mark could reach 250
  // / 2.88 = 86, so the cap of 72 decides.
  return (
    <>
      <Pressable
        role="button"
        aria-label={`Stop the timer, ${formatTimerTime(secondsLeft)} left`}
        onPress={() => askToStop(stop)}
      >
        <ProgressRing
          diameter={diameter}
          strokeWidth={10}
          dashGap={24}
          share={secondsLeft / interval.seconds}
          color={secondsLeft > 10 ? COLORS.GREEN : COLORS.RED}
        >
          {'rounds' in setup && (
            <Paragraph style={styles.round}>{`${interval.round}/${setup.rounds}`}</Paragraph>
          )}
          <TimeText text={formatTimerTime(secondsLeft, 1)} width={diameter - 50} largest={72} />
          {'rounds' in setup && <Paragraph style={styles.round}>{interval.title}</Paragraph>}
        </ProgressRing>
      </Pressable>
      {setup.kind === 'Amrap' && <RoundCounter />}
      {setup.kind !== 'Rest' && (
        <Pressable role="button" aria-label="Reset" onPress={stop} style={styles.control}>
          <ResetGlyph size={44} />
        </Pressable>
      )}
    </>
  );
}

function RoundCounter() {
  const dispatch = useAppDispatch();
  const rounds = useAppSelector(({ timer }) => timer.roundsCounted);
  const count = (by: 1 | -1) => {
    HapticFeedback.tap();
    // The action carries the new total, not the step. At 0 the minus button sends 0 again instead
    // of -1.
    dispatch(countRounds(Math.max(0, rounds + by)));
  };
  const style = { overrideButtonStyle: styles.counterButton, overrideIconStyle: styles.counterIcon };
  return (
    <View style={Layout.rowJustifiedCentered}>
      <IconButton iconKey="minus" aria-label="One round less" onPress={() => count(-1)} {...style} />
      <Paragraph maxFontSizeMultiplier={1.1} style={styles.rounds}>{`Rounds: ${rounds}`}</Paragraph>
      <IconButton iconKey="plus" aria-label="One round more" onPress={() => count(1)} {...style} />
    </View>
  );
}

/** Four fifths of the width, unless the window is low. */
export function useRingDiameter() {
  const { width, height } = useColumnSize();
  // A column of 400 by 800 gives min(320, 400) = 320. At 400 by 500 the height decides, with 250,
  // which leaves room for the controls below the ring.
  return Math.min(0.8 * width, 0.5 * height);
}

const styles = StyleSheet.create({
  round: { fontSize: 30 },
  rounds: { fontSize: 30, fontWeight: 'bold' },
  control: { margin: 2 * PADDING_INCREMENT },
  counterButton: { width: 60, height: 60, borderRadius: 30, borderWidth: 4, margin: PADDING_INCREMENT },
  counterIcon: { fontSize: 40 },
});
