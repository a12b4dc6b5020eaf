import { use } from 'react';
import { Keypad } from '@/common/kit/keypad/Keypad';
import { PARAM_TYPE_TIME, paramEnumToAbbriv } from '@/common/parameterTypes';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { PrescribedValue } from '@/planning/api';
import { TemplateKeyboard } from '@/programming/older/TemplateKeyboard';
import { prescribe, valueKey } from '@/programming/sets/prescription';
import { KeyboardContext } from './KeyboardProvider';
import { NumericKeyboardProgramming } from './NumericKeyboardProgramming';
import { TimeKeyboardProgramming } from './TimeKeyboardProgramming';

/** What every keypad is given. It writes with each key: there is nothing to confirm. */
export type ProgrammingKeyboardProps = {
  /** Which value it is: "Set 2, Lb". */
  name: string;
  value: PrescribedValue | undefined;
  paramType: number;
  onSave: (value: PrescribedValue) => void;
  dismiss: () => void;
};

/** The open keypad, over the bottom of the screen. */
export function KeyboardLocation() {
  const dispatch = useAppDispatch();
  const { cell, openCell } = use(KeyboardContext);
  const isOn = useFeatureFlag();
  const exercise = useAppSelector(({ template }) =>
    cell ? template.workoutSetExerciseLookup[cell.exerciseId] : undefined,
  );
  if (!cell || !exercise) return null;

  const paramType = exercise[`param${cell.param}Type`];
  const Numeric = isOn(FEATURES.PROGRAMMING_KEYBOARD_V2) ? NumericKeyboardProgramming : TemplateKeyboard;
  const Time = isOn(FEATURES.PROGRAMMING_KEYBOARD_V2) ? TimeKeyboardProgramming : TemplateKeyboard;
  const Keyboard = paramType === PARAM_TYPE_TIME ? Time : Numeric;
  return (
    <Keypad>
      <Keyboard
        // The `key` makes a new keypad for each value: what was typed for the last one is not carried over.
        key={`${cell.exerciseId} ${cell.set} ${cell.param}`}
        name={`Set ${cell.set}, ${paramEnumToAbbriv(paramType)}`}
        value={exercise[valueKey(cell)]}
        paramType={paramType}
        onSave={(value) => dispatch(prescribe(cell, value))}
        dismiss={() => openCell(null)}
      />
    </Keypad>
  );
}
