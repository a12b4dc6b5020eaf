import { useState } from 'react';
import { secondsToTimeObject } from '@/common/time';

export const TIME_FIELDS = ['hours', 'minutes', 'seconds', 'centiseconds'] as const;
export type TimeField = (typeof TIME_FIELDS)[number];

type TimeEntry = Record<TimeField, number> & {
  focus: TimeField;
  /** The next digit begins the field anew. */
  isFresh: boolean;
};

const MOST_DIGITS = 2;

function startFrom(value: number | string | null | undefined): TimeEntry {
  const { hoursVal, minutesVal, secondsVal, fractionVal } = secondsToTimeObject(value);
  return {
    hours: hoursVal,
    minutes: minutesVal,
    seconds: secondsVal,
    centiseconds: fractionVal,
    focus: 'minutes',
    isFresh: true,
  };
}

/** No field ends at 59: 75 seconds are 75 seconds. */
const toSeconds = ({ hours, minutes, seconds, centiseconds }: TimeEntry) =>
  (360_000 * hours + 6000 * minutes + 100 * seconds + centiseconds) / 100;

/** A duration that is typed field by field. `onTimeChange` gets it in seconds after each key that changes it. */
export function useKeyboardTimeEntry(
  newValue: number | string | null | undefined,
  onTimeChange: (seconds: number) => void,
) {
  const [entry, setEntry] = useState(() => startFrom(newValue));
  const [reached, setReached] = useState<TimeField>();

  function edit(change: (digits: string) => string) {
    const focus = reached ?? entry.focus;
    const isFresh = entry.isFresh || focus !== entry.focus;
    const digits = isFresh || entry[focus] === 0 ? '' : String(entry[focus]);
    const next = { ...entry, focus, [focus]: Number(change(digits)), isFresh: false };
    setEntry(next);
    if (next[focus] !== entry[focus]) onTimeChange(toSeconds(next));
  }

  return {
    entry,
    enterValue: (digit: number | '.') =>
      edit((digits) => (digits.length < MOST_DIGITS ? `${digits}${digit}` : digits)),
    deleteValue: () => edit((digits) => digits.slice(0, -1)),
    setFocus: (field: TimeField) => setEntry({ ...entry, focus: field, isFresh: true }),
    /** The keyboard's focus has come to a field, or left it. That alone chooses nothing: the next digit does. */
    setReached,
  };
}
