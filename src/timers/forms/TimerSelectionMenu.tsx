/*
 * Offers the kinds of timers in rows of at most two and puts the chosen one in the store. A choice
 * closes the menu in any case, but only another kind than the present one makes a new set-up; the
 * last one goes along, so that what both kinds have is kept. While there is no set-up yet, the
 * close button is left out.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch } from '@/core/hooks';
import { setUpKind, type TimerKind, type TimerSetup } from '@/timers/setup';
import { setUpTimer } from '@/timers/timer';
import { KindDrawing } from './KindDrawing';

/**
 * A row needs at least one kind, as its first one serves as the React key. A row with just one
 * gets an empty box of the same width beside it, so that EMOM lines up with the left column.
 */
const ROWS: [kind: TimerKind, label: string][][] = [
  [
    ['Rest', 'Rest Timer'],
    ['Stopwatch', 'Stopwatch'],
  ],
  [
    ['Amrap', 'AMRAP'],
    ['For Time', 'For Time'],
  ],
  [
    ['Tabata', 'Tabata'],
    ['Interval', 'Custom\nInterval'],
  ],
  [['Emom', 'EMOM']],
];

type TimerSelectionMenuProps = { setup: TimerSetup | null; close: () => void };

/** The seven kinds of timers. Choosing another kind than the present one ends a timer that runs. */
export function TimerSelectionMenu({ setup, close }: TimerSelectionMenuProps) {
  const dispatch = useAppDispatch();

  function choose(kind: TimerKind) {
    close();
    // Without a set-up, `setup?.kind` is undefined and any choice counts as new. Choosing the same
    // kind must not get through: it would end a running timer and bring back defaults, such as 60
    // seconds for a rest.
    if (kind !== setup?.kind) dispatch(setUpTimer(setUpKind(kind, setup)));
  }

  return (
    <View style={styles.card}>
      <ScrollView bounces={false} contentContainerStyle={styles.rows}>
        {ROWS.map((kinds) => (
          <View key={kinds[0][0]} style={styles.row}>
            {kinds.map(([kind, label]) => (
              <Pressable key={kind} role="button" onPress={() => choose(kind)} style={styles.kind}>
                <KindDrawing kind={kind} />
                <Paragraph maxFontSizeMultiplier={1.6} style={styles.label}>
                  {label}
                </Paragraph>
              </Pressable>
            ))}
            {kinds.length === 1 && <View style={styles.kind} />}
          </View>
        ))}
      </ScrollView>
      {setup && (
        <Pressable role="button" aria-label="Close" onPress={close} style={styles.close}>
          <Icon name="close" />
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, alignSelf: 'stretch' },
  // Clear of the card's handle.
  rows: { flexGrow: 1, justifyContent: 'space-evenly', paddingTop: 1.5 * PADDING_INCREMENT },
  row: { flexDirection: 'row', justifyContent: 'space-evenly' },
  kind: { width: 130, alignItems: 'center', padding: PADDING_INCREMENT },
  label: { marginTop: PADDING_INCREMENT, fontWeight: 'bold', textAlign: 'center' },
  close: { position: 'absolute', top: 0, right: 0, padding: PADDING_INCREMENT },
});
