/*
 * Turns key presses into a prescribed value and saves it with each press. Digits, the point and
 * delete go through `enterValue`, which keeps the text both in a ref and in state, while the key
 * for the maximum goes through `setMax`, which empties both. The display prefers what was typed to
 * the stored value.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { DismissButton } from '@/common/kit/keypad/DismissButton';
import { KeypadGenerator, SPECIAL_KEYS } from '@/common/kit/keypad/KeypadGenerator';
import { KeypadValue } from '@/common/kit/keypad/KeypadValue';
import { KeyboardStyles } from '@/common/kit/keypad/keyboardStyles';
import { pressCustomKey } from '@/common/kit/keypad/pressCustomKey';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { PARAM_TYPE_LINEAR, PARAM_TYPE_WEIGHT, paramEnumToAbbriv } from '@/common/parameterTypes';
import { typedValue } from '@/programming/sets/prescription';
import type { ProgrammingKeyboardProps } from './KeyboardLocation';

const { BLANK, DELETE, MAX } = SPECIAL_KEYS;
const KEYS = [1, 2, 3, MAX, 4, 5, 6, BLANK, 7, 8, 9, BLANK, '.', 0, DELETE, BLANK] as const;

/** The first key begins a new number. */
export function NumericKeyboardProgramming({
  name,
  value,
  paramType,
  onSave,
  dismiss,
}: ProgrammingKeyboardProps) {
  // Undefined means that nothing was typed yet, or nothing since MAX, and the stored value is
  // shown. An empty string means that all of it was deleted: then the display stays empty.
  const [typed, setTyped] = useState<string>();
  // What was typed, also for the keys' handlers: if those read the state, all keys would be drawn anew with each digit.
  const text = useRef('');

  function enterValue(key: Parameters<typeof pressCustomKey>[1]) {
    text.current = pressCustomKey(text.current, key);
    setTyped(text.current);
    onSave(typedValue(text.current));
  }
  function setMax() {
    // Without this, the next digit would be added to the text from before MAX.
    text.current = '';
    setTyped(undefined);
    onSave('MAX');
  }

  // A step is shown with a plus sign: a stored 5 reads "+5".
  const isStep = paramType === PARAM_TYPE_LINEAR;
  const shown = typed ?? value ?? '';
  return (
    <View style={KeyboardStyles.keyboardEntryContainer}>
      <View style={KeyboardStyles.row}>
        <KeypadValue name={name} text={isStep ? `+${shown}` : String(shown)}>
          <Paragraph allowFontScaling={false} style={KeyboardStyles.suffix}>
            {isStep && `${paramEnumToAbbriv(PARAM_TYPE_WEIGHT)}  `}
            {paramEnumToAbbriv(paramType)}
          </Paragraph>
        </KeypadValue>
        <DismissButton onPress={dismiss} />
      </View>
      <KeypadGenerator
        keyLayout={KEYS}
        enterValue={enterValue}
        deleteValue={() => enterValue('DEL')}
        setMax={setMax}
        onEnter={dismiss}
      />
    </View>
  );
}
