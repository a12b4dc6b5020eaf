/*
 * Edits a date as three number fields and hands it on as one string. The parts live in local
 * state, because the string is empty while a part is missing and could not hold what has been
 * typed so far. A keystroke goes through change, which stores the parts, reports the composed date
 * and may move the focus on. The dateOfBirth prop fills the fields at the first render only; a
 * later change from outside does not reach them.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAttention } from '@/common/forms/useAttention';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { NumberField } from './NumberField';

type DateOfBirthInputProps = {
  /** "2001-03-15", or empty as long as a part is missing. */
  dateOfBirth: string;
  setDateOfBirth: (dateOfBirth: string) => void;
  errorText?: string;
  attention: number;
  /** Says above the fields what they are for. */
  showMessage?: boolean;
};

type Parts = { month: string; day: string; year: string };

/** The parts as a date; whether there is such a day is for others to say. */
function composeDate({ month, day, year }: Parts) {
  // Number gives 0 for "" and for "00", so a part that is empty or zero makes the whole date
  // empty.
  if (![month, day, year].every(Number)) return '';
  // Month 3, day 5 and year 2001 give "2001-03-05". The year is not padded, so a half-typed 20
  // gives "20-03-05".
  return [String(Number(year)), month.padStart(2, '0'), day.padStart(2, '0')].join('-');
}

function splitDate(date: string): Parts {
  // Drops leading zeros: "2001-03-15" becomes month 3, day 15, year 2001. An empty date splits
  // into one empty part, and the defaults fill the other two.
  const [year = '', month = '', day = ''] = date.split('-').map((part) => String(Number(part) || ''));
  return { month, day, year };
}

/** A date that people know by heart is typed faster than it is found in a calendar. */
export function DateOfBirthInput({
  dateOfBirth,
  setDateOfBirth,
  errorText,
  attention,
  showMessage = false,
}: DateOfBirthInputProps) {
  const [parts, setParts] = useState(() => splitDate(dateOfBirth));
  const monthField = useRef<{ focus: () => void }>(null);
  const dayField = useRef<{ focus: () => void }>(null);
  const yearField = useRef<{ focus: () => void }>(null);

  function change(name: keyof Parts, text: string) {
    const changed = { ...parts, [name]: text };
    setParts(changed);
    setDateOfBirth(composeDate(changed));
    // Only growth from one digit to two moves the focus: "1" to "12" does, deleting back to "1"
    // does not, so a full field can be corrected in peace.
    const isFull = text.length === 2 && parts[name].length === 1;
    if (isFull && name === 'month') dayField.current?.focus();
    if (isFull && name === 'day') yearField.current?.focus();
  }
  const hasError = errorText !== undefined;
  useAttention(attention, () => monthField.current?.focus(), errorText ?? '');

  return (
    <View role="group" aria-label="Date of birth" style={showMessage && styles.apart}>
      {showMessage && (
        <>
          <Paragraph>Enter your date of birth</Paragraph>
          <Paragraph style={styles.hint}>
            Your date of birth helps us improve your Vantorix experience.
          </Paragraph>
        </>
      )}
      <View style={styles.row}>
        <NumberField
          ref={monthField}
          aria-label="Month of birth"
          pattern="MM"
          maxValue={12}
          value={parts.month}
          hasError={hasError}
          onChange={(text) => change('month', text)}
        />
        <NumberField
          ref={dayField}
          aria-label="Day of birth"
          pattern="DD"
          maxValue={31}
          value={parts.day}
          hasError={hasError}
          onChange={(text) => change('day', text)}
        />
        <NumberField
          ref={yearField}
          aria-label="Year of birth"
          pattern="YYYY"
          value={parts.year}
          hasError={hasError}
          onChange={(text) => change('year', text)}
        />
      </View>
      {hasError && <Paragraph style={styles.error}>{errorText}</Paragraph>}
    </View>
  );
}

const styles = StyleSheet.create({
  apart: { marginTop: 2 * PADDING_INCREMENT },
  hint: { fontSize: 12, color: QUIET_TEXT_COLOR },
  row: { flexDirection: 'row', gap: 2 * PADDING_INCREMENT },
  error: { fontSize: 12, color: COLORS.RED, marginTop: 4 },
});
