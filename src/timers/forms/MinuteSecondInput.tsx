/*
 * Edits a number of seconds as two fields, minutes and seconds. The total stays with the parent:
 * each field joins what is typed with the other part and reports the sum.
 */
import { StyleSheet } from 'react-native';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { NumberInput } from './NumberInput';

type MinuteSecondInputProps = {
  /** What the time is for, as screen readers say it before "minutes" and "seconds". */
  label: string;
  seconds: number;
  onChange: (seconds: number) => void;
};

/** Minutes and seconds. */
export function MinuteSecondInput({ label, seconds, onChange }: MinuteSecondInputProps) {
  // 90 seconds split into 1 and 30. Typing 2 as the minutes reports 2 * 60 + 30 = 150, and typing
  // 45 as the seconds reports 60 + 45 = 105.
  const minutes = Math.floor(seconds / 60);
  const rest = seconds % 60;
  return (
    <>
      <NumberInput
        label={`${label}, minutes`}
        value={minutes}
        onChange={(typed) => onChange(typed * 60 + rest)}
      />
      <Paragraph style={styles.colon}>:</Paragraph>
      <NumberInput
        label={`${label}, seconds`}
        value={rest}
        max={59}
        hasTwoDigits
        onChange={(typed) => onChange(minutes * 60 + typed)}
      />
    </>
  );
}

const styles = StyleSheet.create({ colon: { fontSize: 24, fontWeight: 'bold' } });
