/*
 * Draws a duration as a row of fields above the keys that its caller supplies.
 * `useKeyboardTimeEntry` holds the numbers and the chosen field: the keys change them through
 * `enterValue` and `deleteValue`, which are handed to `children`, and `onTimeChange` goes to the
 * same hook. The fields act as radio buttons, of which the checked one is the chosen one. Being
 * focused and being chosen are kept apart, so that a keyboard can move across the fields without
 * choosing each.
 */
import { type ComponentRef, type ReactNode, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT, SCREEN_WIDTH } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { formatTime } from '@/common/time';
import { useKeypadFocus } from '@/platform/text/keypad';
import { DismissButton } from './DismissButton';
import { KeyboardStyles } from './keyboardStyles';
import { TIME_FIELDS, type TimeField, useKeyboardTimeEntry } from './useKeyboardTimeEntry';
import { useSaidValue } from './useSaidValue';

type TimeKeyboardBaseProps = {
  /** Which value it is: "Set 2, time". */
  name: string;
  /** The duration to start from, in seconds. For another one, draw it with another `key`. */
  newValue: number | string | null | undefined;
  onTimeChange: (seconds: number) => void;
  dismiss: () => void;
  /** The keys below the fields. */
  children: (enterValue: (digit: number | '.') => void, deleteValue: () => void) => ReactNode;
};

/**
 * Hundredths have no letter after them; `TimeInput` draws a point before their digits instead.
 */
const SUFFIXES = { hours: 'H', minutes: 'M', seconds: 'S', centiseconds: undefined };
const UNITS = { hours: 'hour', minutes: 'minute', seconds: 'second', centiseconds: 'hundredth' };

/**
 * Gives "1 minute", but "0 minutes" and "5 minutes".
 */
const describe = (field: TimeField, value: number) => `${value} ${UNITS[field]}${value === 1 ? '' : 's'}`;

/** A duration, typed as hours, minutes, seconds and hundredths. */
export function TimeKeyboardBase({ name, newValue, onTimeChange, dismiss, children }: TimeKeyboardBaseProps) {
  const { entry, enterValue, deleteValue, setFocus, setReached } = useKeyboardTimeEntry(
    newValue,
    onTimeChange,
  );
  // Goes to the minutes field below, so that is where the keypad's focus starts, not at the hours.
  const first = useRef<ComponentRef<typeof View>>(null);
  useKeypadFocus(first);
  const group = useRef<ComponentRef<typeof View>>(null);
  // Fields at 0 are left out of what is said: 1 hour, 0 minutes and 5 seconds become "1 hour, 5
  // seconds". With nothing above 0 the text is "0", as an empty one would say nothing.
  const filled = TIME_FIELDS.filter((field) => entry[field] > 0);
  useSaidValue(filled.map((field) => describe(field, entry[field])).join(', ') || '0', group);
  /** Whether an arrow key moves the focus: it also chooses the field that it leads to, while Tab only passes by. */
  const isLedByArrow = useRef(false);
  return (
    <View style={KeyboardStyles.keyboardEntryContainer}>
      <View style={KeyboardStyles.row}>
        <View
          ref={group}
          role="radiogroup"
          aria-label={name}
          onKeyDown={({ nativeEvent: { key } }) => {
            // Holds until the next key is pressed, so the focus event that follows an arrow key
            // still finds it set. It is a ref because nothing drawn depends on it.
            isLedByArrow.current = key.startsWith('Arrow');
          }}
          style={styles.fields}
        >
          {TIME_FIELDS.map((field, index) => (
            <TimeInput
              key={field}
              ref={field === 'minutes' ? first : undefined}
              field={field}
              value={entry[field]}
              hasFocus={entry.focus === field}
              isLeadingZero={filled.length === 0 || index < TIME_FIELDS.indexOf(filled[0])}
              onPress={() => setFocus(field)}
              onFocus={() => {
                // Reported for every focus, also one by Tab, and taken back on blur; choosing the
                // field is a separate step.
                setReached(field);
                if (isLedByArrow.current) setFocus(field);
              }}
              onBlur={() => setReached(undefined)}
            />
          ))}
        </View>
        <DismissButton onPress={dismiss} />
      </View>
      {children(enterValue, deleteValue)}
    </View>
  );
}

type TimeInputProps = {
  ref?: React.Ref<ComponentRef<typeof View>>;
  field: TimeField;
  value: number;
  hasFocus: boolean;
  /**
   * True for zeros before the first field above 0, and for every field when there is none. At 5
   * minutes the hours are quiet, but the seconds after them are not.
   */
  isLeadingZero: boolean;
  onPress: () => void;
  onFocus: () => void;
  onBlur: () => void;
};

function TimeInput({ ref, field, value, hasFocus, isLeadingZero, ...handlers }: TimeInputProps) {
  const isHundredths = field === 'centiseconds';
  // The chosen field keeps its full colour even as a leading zero. Digits and suffix share the
  // result, so they turn quiet together.
  const color = isLeadingZero && !hasFocus && styles.leadingZero;
  return (
    <Pressable
      ref={ref}
      role="radio"
      aria-label={describe(field, value)}
      aria-checked={hasFocus}
      {...handlers}
      style={styles.field}
    >
      <Paragraph
        allowFontScaling={false}
        style={[styles.digits, isHundredths && styles.hundredths, hasFocus && styles.focused, color]}
      >
        {isHundredths && '.'}
        {formatTime(value)}
      </Paragraph>
      {SUFFIXES[field] && (
        <Paragraph allowFontScaling={false} style={[styles.suffix, color]}>
          {SUFFIXES[field]}
        </Paragraph>
      )}
    </Pressable>
  );
}

/**
 * Worked out once, when the module loads. The least width of the digits follows from it: 39 on a
 * screen 375 wide, 44.2 on one of 390.
 */
const DIGIT_SIZE = SCREEN_WIDTH < 380 ? 30 : 34;

const styles = StyleSheet.create({
  fields: { ...Layout.rowJustifiedCentered, flex: 4, alignSelf: 'stretch' },
  field: { ...Layout.rowJustifiedCentered, alignSelf: 'stretch', paddingHorizontal: PADDING_INCREMENT / 4 },
  digits: {
    minWidth: DIGIT_SIZE * 1.3,
    paddingHorizontal: PADDING_INCREMENT / 4,
    borderRadius: 8,
    fontSize: DIGIT_SIZE,
    fontWeight: 'bold',
    textAlign: 'center',
  },
  hundredths: { fontSize: 24 },
  focused: { backgroundColor: COLORS.MEDIUM_GRAY },
  leadingZero: { color: QUIET_TEXT_COLOR },
  suffix: { fontSize: 18, textTransform: 'uppercase' },
});
