/*
 * Lets the user pick a rest and start it, with no state of its own: the length comes in as a prop.
 * The quick buttons set a length and start the timer in one tap, while the fields and the
 * 15-second steps only set a new length and leave the start to the button below. A new length goes
 * to the store as a whole Rest set-up, which also ends a timer that runs.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { formatTimerTime } from '@/common/time';
import { useAppDispatch } from '@/core/hooks';
import { useColumnSize } from '@/platform/windows/columnSize';
import { startTimer } from '@/timers/engine';
import { setUpTimer } from '@/timers/timer';
import { changeRest } from './changeRest';
import { NumberInput } from './NumberInput';
import { StartButton } from './StartButton';

const QUICK_SECONDS = [30, 45, 60, 90, 120];

/** A common rest by one tap, or one of any length. */
export function RestForm({ seconds }: { seconds: number }) {
  const dispatch = useAppDispatch();
  // At a column height of 700 or less, `slice` stops after four quick times, so 120 is not
  // offered; the rule then keeps its smaller margin.
  const isTall = useColumnSize().height > 700;
  // The two fields share one number: 95 seconds show as 1 and 35. Each keeps the other's part, so
  // typing 2 minutes there gives 2 * 60 + 35 = 155.
  const minutes = Math.floor(seconds / 60);
  const setLength = (length: number) => dispatch(setUpTimer({ kind: 'Rest', seconds: length }));

  return (
    <View style={styles.form}>
      <H3>Quick Start</H3>
      {QUICK_SECONDS.slice(0, isTall ? 5 : 4).map((length) => (
        <Pressable
          key={length}
          role="button"
          onPress={() => {
            // The length goes first: `setUpTimer` clears `startsAt`, so the other way round it
            // would undo the start.
            setLength(length);
            dispatch(startTimer());
          }}
          style={styles.quickStart}
        >
          <Paragraph style={styles.quickTime}>{formatTimerTime(length)}</Paragraph>
        </Pressable>
      ))}
      <View style={[styles.rule, isTall && styles.ruleOfTall]} />
      <H3>Customize</H3>
      <View style={Layout.rowJustifiedCentered}>
        <IconButton
          iconKey="minus"
          aria-label="15 seconds less"
          onPress={() => dispatch(changeRest(-15))}
          overrideButtonStyle={styles.step}
          overrideIconStyle={styles.stepIcon}
        />
        <NumberInput
          label="Rest, minutes"
          unit="m"
          value={minutes}
          onChange={(typed) => setLength(typed * 60 + (seconds % 60))}
        />
        <NumberInput
          label="Rest, seconds"
          unit="s"
          value={seconds % 60}
          max={59}
          hasTwoDigits
          onChange={(typed) => setLength(minutes * 60 + typed)}
        />
        <IconButton
          iconKey="plus"
          aria-label="15 seconds more"
          onPress={() => dispatch(changeRest(15))}
          overrideButtonStyle={styles.step}
          overrideIconStyle={styles.stepIcon}
        />
      </View>
      <StartButton onPress={() => dispatch(startTimer())} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { alignSelf: 'stretch', alignItems: 'center' },
  quickStart: { padding: PADDING_INCREMENT },
  quickTime: { fontSize: 18, fontWeight: 'bold', color: COLORS.BLUE },
  rule: { width: '80%', height: 1, margin: 2 * PADDING_INCREMENT, backgroundColor: COLORS.BLACK },
  ruleOfTall: { margin: 3.5 * PADDING_INCREMENT },
  step: { width: 46, height: 46, borderRadius: 23, borderWidth: 3, margin: PADDING_INCREMENT },
  stepIcon: { fontSize: 30 },
});
