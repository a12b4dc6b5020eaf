/*
 * Shows a timer that counts up on the expanded card, with one ring that serves several purposes. A
 * tap starts an idle timer and pauses or resumes a running one, but closes the keyboard first if
 * it is open. The count-in field is there only until the timer runs, while the buttons below it
 * stay in place, dimmed and disabled, until there is something to reset or pause. Time and phase
 * come in through `position` and touches leave as the engine's actions, so no timer state is kept
 * here.
 */
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { formatTimerTime } from '@/common/time';
import { useKeyboardVisibility } from '@/common/useKeyboardVisibility';
import { useAppDispatch } from '@/core/hooks';
import { pauseOrResumeTimer, startTimer, stopTimer } from '@/timers/engine';
import { CountInInput } from '@/timers/forms/CountInInput';
import type { Position } from '@/timers/position';
import type { TimerSetup } from '@/timers/setup';
import { askToStop } from './askToStop';
import { useRingDiameter } from './Countdown';
import { PauseGlyph, ResetGlyph, ResumeGlyph, StartGlyph } from './Glyphs';
import { ProgressRing } from './ProgressRing';
import { TimeText } from './TimeText';

/** Stopwatch and For Time, on the whole card. */
export function FullStopwatchTimer({ setup, position }: { setup: TimerSetup; position: Position }) {
  const dispatch = useAppDispatch();
  const diameter = useRingDiameter();
  const isKeyboardShown = useKeyboardVisibility();
  // A paused timer is still in the phase 'up', so `isRunning` stays true during a pause and reset
  // and resume remain enabled. Testing this constant also narrows `position`, which is what makes
  // `isPaused` and `seconds` readable below.
  const isRunning = position.phase === 'up';
  const isPaused = isRunning && position.isPaused;
  // The reset button calls this directly, whereas a long press on the ring goes through
  // `askToStop` first.
  const stop = () => dispatch(stopTimer());
  const pauseOrResume = () => dispatch(pauseOrResumeTimer());

  // The keyboard comes first because the count-in field sits right under the ring: a tap that is
  // meant to end the typing must not start the timer as well. The next tap then starts it.
  function touchRing() {
    if (isKeyboardShown) Keyboard.dismiss();
    else if (isRunning) pauseOrResume();
    else dispatch(startTimer());
  }

  return (
    <>
      <Pressable
        role="button"
        aria-label={
          isRunning ? `${isPaused ? 'Resume' : 'Pause'}, ${formatTimerTime(position.seconds)}` : 'Start'
        }
        onPress={touchRing}
        // Without a handler for long presses a slow tap counts as a press: it starts the timer, too.
        onLongPress={isRunning ? () => askToStop(stop) : undefined}
        style={styles.ring}
      >
        <ProgressRing diameter={diameter} strokeWidth={10} color={COLORS.GREEN}>
          {isRunning ? (
            <TimeText text={formatTimerTime(position.seconds, 1)} width={diameter - 50} largest={72} />
          ) : (
            <StartGlyph size={100} />
          )}
        </ProgressRing>
      </Pressable>
      {!isRunning && <CountInInput setup={setup} />}
      <View style={[Layout.rowJustifiedCentered, styles.controls, !isRunning && styles.disabled]}>
        <Pressable role="button" aria-label="Reset" disabled={!isRunning} onPress={stop}>
          <ResetGlyph size={44} />
        </Pressable>
        <Pressable
          role="button"
          aria-label={isPaused ? 'Resume the count' : 'Pause the count'}
          disabled={!isRunning}
          onPress={pauseOrResume}
        >
          {isPaused ? <ResumeGlyph size={44} /> : <PauseGlyph size={44} />}
        </Pressable>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  disabled: { opacity: 0.3 },
  ring: { marginBottom: 2 * PADDING_INCREMENT },

  controls: { marginTop: 3 * PADDING_INCREMENT, gap: 6 * PADDING_INCREMENT },
});
