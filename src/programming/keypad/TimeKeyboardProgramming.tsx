/*
 * Lays out the keys for a time, while `TimeKeyboardBase` supplies their handlers, takes the stored
 * value and reports changes to `onSave`.
 */
import { KeypadGenerator, SPECIAL_KEYS } from '@/common/kit/keypad/KeypadGenerator';
import { TimeKeyboardBase } from '@/common/kit/keypad/TimeKeyboardBase';
import type { ProgrammingKeyboardProps } from './KeyboardLocation';

const { BLANK, DELETE } = SPECIAL_KEYS;
/**
 * There is no MAX among these keys, so the generator is given no `setMax`.
 */
const KEYS = [1, 2, 3, BLANK, 4, 5, 6, BLANK, 7, 8, 9, BLANK, BLANK, 0, DELETE, BLANK] as const;

export function TimeKeyboardProgramming({ name, value, onSave, dismiss }: ProgrammingKeyboardProps) {
  return (
    <TimeKeyboardBase name={name} newValue={value} onTimeChange={onSave} dismiss={dismiss}>
      {(enterValue, deleteValue) => (
        <KeypadGenerator
          keyLayout={KEYS}
          enterValue={enterValue}
          deleteValue={deleteValue}
          onEnter={dismiss}
        />
      )}
    </TimeKeyboardBase>
  );
}
