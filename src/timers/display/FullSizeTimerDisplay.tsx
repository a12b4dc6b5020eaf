/*
 * Frames the timer on the expanded card, with the title and a button to the menu on top and a
 * scrolling body below. `Face` fills the body, judging by the phase first and the kind of setup
 * second: a count-in or a countdown comes before everything else, then the kinds that count up get
 * their stopwatch, and the rest get their form.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { TimerForm } from '@/timers/forms/TimerForm';
import { hasRounds, TITLES, type TimerSetup } from '@/timers/setup';
import { usePosition } from '@/timers/usePosition';
import { Countdown } from './Countdown';
import { CountIn } from './CountIn';
import { FullStopwatchTimer } from './FullStopwatchTimer';

type FullSizeTimerDisplayProps = { setup: TimerSetup; openTimerMenu: () => void };

export function FullSizeTimerDisplay({ setup, openTimerMenu }: FullSizeTimerDisplayProps) {
  // Taps are "handled" while the keyboard is open, so a button in the body reacts to the first
  // touch. The stopwatch's ring relies on that to dismiss the keyboard itself.
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        <H2>{TITLES[setup.kind]}</H2>
        <Pressable role="button" onPress={openTimerMenu} style={styles.switch}>
          <Icon name="timer" size={26} color={COLORS.BLUE} />
          <Paragraph style={styles.switchText}>Switch</Paragraph>
        </Pressable>
      </View>
      <ScrollView
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.body}
      >
        <Face setup={setup} />
      </ScrollView>
    </View>
  );
}

/** The form until the timer is started, the count-in, and then the time. */
function Face({ setup }: { setup: TimerSetup }) {
  // The position is read here and not in the parent, so a change of time renders the face again
  // but not the header or the scroll view.
  const position = usePosition();
  if (position.phase === 'countIn') {
    return <CountIn second={position.second} hasRounds={hasRounds(setup)} />;
  }
  if (position.phase === 'down') return <Countdown setup={setup} position={position} />;
  // Covers these kinds both before the start and while they run, because their display has a start
  // face of its own with the count-in field.
  if (setup.kind === 'Stopwatch' || setup.kind === 'For Time') {
    return <FullStopwatchTimer setup={setup} position={position} />;
  }
  // The other kinds come here when neither a count-in nor a countdown is on, such as before the
  // start.
  return <TimerForm setup={setup} />;
}

const styles = StyleSheet.create({
  card: { flex: 1, alignSelf: 'stretch' },
  // Below the handle of the card, and clear of its round corners.
  header: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: 72,
    paddingTop: 12,
    paddingHorizontal: 8,
  },
  switch: { alignItems: 'center' },
  body: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: 20 },
  switchText: { fontSize: 14, color: COLORS.BLUE },
});
