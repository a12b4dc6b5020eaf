/*
 * Shows a prescribed value and edits it, either with a number pad or, when the parameter is a
 * time, with three wheels. Every key or turn of a wheel goes straight to onSave; DONE merely
 * dismisses. The pad keeps its raw text in state beside the value handed in, while the wheels keep
 * nothing and are worked out from that value on each render. The parent therefore has to pass the
 * saved value back for the wheels to follow.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { OptionPicker } from '@/common/kit/fields/OptionPicker';
import { useSaidValue } from '@/common/kit/keypad/useSaidValue';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { PARAM_TYPE_TIME, paramEnumToAbbriv } from '@/common/parameterTypes';
import { formatTime, secondsToTimeObject } from '@/common/time';
import type { PrescribedValue } from '@/planning/api';
import { TouchArea } from '@/platform/touch/TouchArea';
import type { ProgrammingKeyboardProps } from '@/programming/keypad/KeyboardLocation';
import { typedValue } from '@/programming/sets/prescription';

/** The keypad of those who do not have the newer ones yet. */
export function TemplateKeyboard({ value, paramType, onSave, dismiss }: ProgrammingKeyboardProps) {
  // Undefined until a key is pressed, which differs from an empty text: undefined lets the value
  // handed in show through, while '' hides it.
  const [typed, setTyped] = useState<string>();
  const isTime = paramType === PARAM_TYPE_TIME;
  // With value 8, the display reads 8; after the key 5 it reads 5, not 85; after DEL it reads a
  // dash.
  const shown = (typed ?? value) === '' ? '-' : (typed ?? value);
  // Stands outside any condition because hooks must run in the same order on each render; a time
  // has nothing to say here.
  useSaidValue(isTime ? '' : String(shown));

  function type(text: string) {
    // The raw text is kept apart from what is saved, so that an unfinished number such as "2."
    // stays on display while its decimals are typed.
    setTyped(text);
    onSave(typedValue(text));
  }
  function setMax() {
    // Dropping the typed text lets the display follow the value handed in again, and makes the
    // next digit start a new number instead of lengthening the old one.
    setTyped(undefined);
    onSave('MAX');
  }
  return (
    <View style={styles.panel}>
      <View style={styles.value}>
        {isTime ? (
          <TimeValue value={value} />
        ) : (
          <>
            <Paragraph allowFontScaling={false} style={styles.digits}>
              {shown}
            </Paragraph>
            <Paragraph style={styles.unit}>{paramEnumToAbbriv(paramType)}</Paragraph>
          </>
        )}
      </View>
      <View style={styles.controls}>
        {isTime ? <View /> : <Control text="MAX" onPress={setMax} />}
        <Control text="DONE" onPress={dismiss} />
      </View>
      {isTime ? (
        <TimePicker value={value} onSave={onSave} />
      ) : (
        <CoachTemplateNumberPad typed={typed ?? ''} onChangedText={type} />
      )}
    </View>
  );
}

const Control = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <TouchArea onPress={onPress}>
    <Paragraph style={styles.control}>{text}</Paragraph>
  </TouchArea>
);

/**
 * The first key of a row is also its React key, so those must differ. 'DEL' is compared literally
 * by pressPadKey and by the spoken label.
 */
const ROWS = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
  ['.', '0', 'DEL'],
];

/** The first key begins a new number, of any length. */
function pressPadKey(text: string, key: string) {
  // On an empty text this stays empty. Pressed before any digit, it thus clears the value that was
  // there.
  if (key === 'DEL') return text.slice(0, -1);
  // A number has one point at most: "1.5" stays as it is, and an empty text becomes "0.".
  if (key === '.') return text.includes('.') ? text : `${text || '0'}.`;
  // A lone zero is replaced, so 0 and then 5 gives "5", whereas "0." and then 5 gives "0.5".
  return text === '0' ? key : text + key;
}

type NumberPadProps = { typed: string; onChangedText: (text: string) => void };

/**
 * Holds no text of its own: each press hands the whole new text up, and the pad gets it back as
 * typed.
 */
const CoachTemplateNumberPad = ({ typed, onChangedText }: NumberPadProps) =>
  ROWS.map((row) => (
    <View key={row[0]} style={styles.row}>
      {row.map((key) => (
        <Pressable
          key={key}
          role="button"
          aria-label={key === 'DEL' ? 'Delete' : key}
          onPress={() => onChangedText(pressPadKey(typed, key))}
          style={({ pressed }) => [styles.key, pressed && styles.pressed]}
        >
          <Paragraph allowFontScaling={false} style={styles.keyText}>
            {key}
          </Paragraph>
        </Pressable>
      ))}
    </View>
  ));

function partsOf(value: PrescribedValue | undefined) {
  const { hoursVal, minutesVal, secondsVal, fractionVal } = secondsToTimeObject(value);
  // Hours are folded into the minutes, since there is no wheel for them: 1 h 5 min gives 65
  // minutes.
  return { minutes: 60 * hoursVal + minutesVal, seconds: secondsVal, hundredths: fractionVal };
}

const TimeValue = ({ value }: { value: PrescribedValue | undefined }) => {
  const { minutes, seconds, hundredths } = partsOf(value);
  return [
    { part: minutes, unit: 'm' },
    { part: seconds, unit: 's' },
    { part: hundredths, unit: 'cs' },
  ].map(({ part, unit }) => (
    <View key={unit} style={styles.value}>
      <Paragraph allowFontScaling={false} style={styles.digits}>
        {formatTime(part)}
      </Paragraph>
      <Paragraph style={styles.unit}>{unit}</Paragraph>
    </View>
  ));
};

/**
 * Each part names a field of partsOf, and its wheel runs from 0 to count - 1. The longest time to
 * be set is 119 min 59.99 s.
 */
const WHEELS = [
  { part: 'minutes', count: 120 },
  { part: 'seconds', count: 60 },
  { part: 'hundredths', count: 100 },
] as const;

function TimePicker({ value, onSave }: Pick<ProgrammingKeyboardProps, 'value' | 'onSave'>) {
  const parts = partsOf(value);
  return (
    <View style={styles.wheels}>
      {WHEELS.map(({ part, count }) => (
        <View key={part} style={styles.wheel}>
          <OptionPicker
            aria-label={part}
            options={Array.from({ length: count }, (_, number) => ({ label: String(number), value: number }))}
            selectedValue={parts[part]}
            onChange={(number) => {
              // The other two parts come from the current value, so turning one wheel leaves them
              // alone.
              const turned = { ...parts, [part]: number };
              const { minutes, seconds, hundredths } = turned;
              // The sum is made in whole hundredths and divided once, which avoids piling up
              // rounding errors: 1 min, 23 s and 45 hundredths give 8345 / 100 = 83.45 seconds.
              onSave((6000 * minutes + 100 * seconds + hundredths) / 100);
            }}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1, minHeight: 370 },
  value: { ...Layout.rowJustifiedCentered, alignItems: 'baseline' },
  digits: { fontSize: 40 },
  unit: { marginHorizontal: PADDING_INCREMENT / 2, fontSize: 16 },
  controls: {
    ...Layout.rowRowSpaceBetween,
    height: 40,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: COLORS.GRAY,
  },
  control: { fontWeight: 'bold', color: COLORS.BLUE },
  row: { flexDirection: 'row' },
  key: {
    ...Layout.columnJustifyCenter,
    flex: 1,
    minHeight: 60,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: COLORS.LIGHT_GRAY,
  },
  pressed: { opacity: 0.4 },
  keyText: { fontSize: 24 },
  wheels: { flexDirection: 'row', gap: PADDING_INCREMENT, marginTop: PADDING_INCREMENT },
  wheel: { flex: 1 },
});
