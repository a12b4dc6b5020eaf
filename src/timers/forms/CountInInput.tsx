/*
 * Edits the count-in of a timer's setup. While the field is in use it shows the number as typed,
 * but the store receives a number already brought within the limits. Leaving the field drops the
 * typed number, so the stored one appears.
 */
import { useState } from 'react';
import { InfoButton } from '@/common/kit/buttons/InfoButton';
import { useAppDispatch } from '@/core/hooks';
import {
  getCountIn,
  LONGEST_COUNT_IN_SECONDS,
  SHORTEST_COUNT_IN_SECONDS,
  type TimerSetup,
} from '@/timers/setup';
import { setUpTimer } from '@/timers/timer';
import { FormRow } from './FormRow';
import { NumberInput } from './NumberInput';

const withinLimits = (seconds: number) =>
  Math.min(LONGEST_COUNT_IN_SECONDS, Math.max(SHORTEST_COUNT_IN_SECONDS, seconds));

export function CountInInput({ setup }: { setup: TimerSetup }) {
  const dispatch = useAppDispatch();
  /** The first digit of a longer count-in may be below the limit: the field shows what is typed until it is left. */
  const [typed, setTyped] = useState<number>();

  function change(seconds: number) {
    setTyped(seconds);
    // Stored on each change, not on blur, so a timer started straight from the field has a
    // count-in within the limits. A Rest setup is left as it is.
    if (setup.kind !== 'Rest') dispatch(setUpTimer({ ...setup, countInSeconds: withinLimits(seconds) }));
  }

  return (
    <FormRow
      label="Count In"
      info={
        <InfoButton
          title="Count In"
          body={`Maximum of ${LONGEST_COUNT_IN_SECONDS} seconds, minimum of ${SHORTEST_COUNT_IN_SECONDS} seconds.`}
          segmentEventKey="Mobile-Info-Button-Opened"
        />
      }
    >
      <NumberInput
        label="Count in, seconds"
        unit="s"
        value={typed ?? getCountIn(setup)}
        onChange={change}
        onBlur={() => setTyped(undefined)}
      />
    </FormRow>
  );
}
