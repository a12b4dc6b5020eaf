/*
 * Shows the fields of the set-up that it is given and, below them, the count-in and the start. A
 * rest goes to a form of its own; for the others, the kind picks the fields. No value is kept
 * here: a field sends a copy of the whole set-up with one part changed, and the reducer stores it
 * and clears `startsAt`. So typing in one of these fields also ends a timer that runs.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { formatTimerTime } from '@/common/time';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { startTimer } from '@/timers/engine';
import type { IntervalSetup, TimerSetup } from '@/timers/setup';
import { setUpTimer } from '@/timers/timer';
import { CountInInput } from './CountInInput';
import { FormRow } from './FormRow';
import { MinuteSecondInput } from './MinuteSecondInput';
import { NumberInput } from './NumberInput';
import { RestForm } from './RestForm';
import { StartButton } from './StartButton';

/** Sets up a timer that counts down, and starts it. */
export function TimerForm({ setup }: { setup: TimerSetup }) {
  const dispatch = useAppDispatch();
  // Comes after the hook, so that the same hooks run in each render, even when `setup` changes its
  // kind in between.
  if (setup.kind === 'Rest') return <RestForm seconds={setup.seconds} />;
  return (
    <View style={styles.form}>
      <Fields setup={setup} />
      <CountInInput setup={setup} />
      <StartButton onPress={() => dispatch(startTimer())} />
      {setup.kind === 'Amrap' && <LastRounds />}
    </View>
  );
}

function Fields({ setup }: { setup: TimerSetup }) {
  switch (setup.kind) {
    case 'Amrap':
      return <AmrapFields setup={setup} />;
    case 'Emom':
      return <EmomFields setup={setup} />;
    case 'Tabata':
      return <TabataFields setup={setup} />;
    case 'Interval':
      return <IntervalFields setup={setup} />;
    // Stopwatch and For Time count up and have nothing to set here but the count-in. A Rest has
    // already gone to `RestForm`.
    default:
      return null;
  }
}

/**
 * `Extract` keeps a member only if its whole `kind` fits. `IntervalSetup` holds two kinds in one,
 * so `Of<'Tabata'>` would be `never`: the components for it name that type directly, and
 * `RoundsInput` lists both kinds.
 */
type Of<Kind> = { setup: Extract<TimerSetup, { kind: Kind }> };

function AmrapFields({ setup }: Of<'Amrap'>) {
  const dispatch = useAppDispatch();
  return (
    <FormRow label="Total Time">
      <MinuteSecondInput
        label="Total time"
        seconds={setup.seconds}
        onChange={(seconds) => dispatch(setUpTimer({ ...setup, seconds }))}
      />
    </FormRow>
  );
}

/**
 * With `roundSeconds` at 0 there are no intervals, whatever the rounds: `getIntervals` gives an
 * empty list, and the timer is idle after its count-in.
 */
function EmomFields({ setup }: Of<'Emom'>) {
  const dispatch = useAppDispatch();
  return (
    <>
      <FormRow lead="Every">
        <MinuteSecondInput
          label="Every"
          seconds={setup.roundSeconds}
          onChange={(roundSeconds) => dispatch(setUpTimer({ ...setup, roundSeconds }))}
        />
      </FormRow>
      <FormRow lead="For" label="Rounds">
        <RoundsInput setup={setup} />
      </FormRow>
    </>
  );
}

/**
 * Work and rest are plain seconds here, up to the 99 that `NumberInput` allows by default;
 * `IntervalFields` edits the same two values through `MinuteSecondInput`.
 */
function TabataFields({ setup }: { setup: IntervalSetup }) {
  const dispatch = useAppDispatch();
  const { rounds, workSeconds, restSeconds } = setup;
  return (
    <>
      <Paragraph style={styles.title}>
        {`${rounds} rounds of ${workSeconds} seconds work,\n${restSeconds} seconds rest`}
      </Paragraph>
      <FormRow label="Rounds">
        <RoundsInput setup={setup} />
      </FormRow>
      <FormRow label="Work">
        <NumberInput
          label="Work, seconds"
          unit="s"
          value={workSeconds}
          onChange={(typed) => dispatch(setUpTimer({ ...setup, workSeconds: typed }))}
        />
      </FormRow>
      <FormRow label="Rest">
        <NumberInput
          label="Rest, seconds"
          unit="s"
          value={restSeconds}
          onChange={(typed) => dispatch(setUpTimer({ ...setup, restSeconds: typed }))}
        />
      </FormRow>
    </>
  );
}

function IntervalFields({ setup }: { setup: IntervalSetup }) {
  const dispatch = useAppDispatch();
  const { rounds, workSeconds, restSeconds } = setup;
  return (
    <>
      <Paragraph style={styles.title}>
        {`${rounds} rounds of:\n${formatTimerTime(workSeconds)} work / ${formatTimerTime(restSeconds)} rest`}
      </Paragraph>
      <FormRow label="Rounds">
        <RoundsInput setup={setup} />
      </FormRow>
      <FormRow label="Work">
        <MinuteSecondInput
          label="Work"
          seconds={workSeconds}
          onChange={(seconds) => dispatch(setUpTimer({ ...setup, workSeconds: seconds }))}
        />
      </FormRow>
      <FormRow label="Rest">
        <MinuteSecondInput
          label="Rest"
          seconds={restSeconds}
          onChange={(seconds) => dispatch(setUpTimer({ ...setup, restSeconds: seconds }))}
        />
      </FormRow>
    </>
  );
}

/**
 * The spread keeps the kind and the other parts as they are, so one input does for three kinds.
 */
function RoundsInput({ setup }: Of<'Emom' | 'Tabata' | 'Interval'>) {
  const dispatch = useAppDispatch();
  return (
    <NumberInput
      label="Rounds"
      value={setup.rounds}
      onChange={(rounds) => dispatch(setUpTimer({ ...setup, rounds }))}
    />
  );
}

function LastRounds() {
  // The count outlives the end of an AMRAP. The next start, or a set-up of another kind, puts it
  // back to 0, and the line is gone.
  const rounds = useAppSelector(({ timer }) => timer.roundsCounted);
  return rounds > 0 ? <Paragraph style={styles.rounds}>{`Last Timer Rounds: ${rounds}`}</Paragraph> : null;
}

const styles = StyleSheet.create({
  form: { alignSelf: 'stretch', alignItems: 'center' },
  title: { margin: 2 * PADDING_INCREMENT, fontWeight: 'bold', textAlign: 'center' },
  rounds: { marginTop: 4 * PADDING_INCREMENT, fontWeight: 'bold' },
});
