import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { SetCell } from '@/logging/cell';
import { useDismissKeyboard } from '@/logging/keypad/useDismissKeyboard';
import { convertWeight } from '@/training/trainingTransform';
import { type Reference, referenceText } from './describeCell';
import { SelectValueModal } from './SelectValueModal';
import { useExerciseEditor } from './useExerciseEditor';

const range = (from: number, to: number, step: number) =>
  Array.from({ length: (to - from) / step + 1 }, (_, index) => from + index * step);

const STEPS = [...range(0, 10, 1), ...range(15, 95, 5), 100, 110, 120];
const PERCENTAGES = range(2.5, 120, 2.5);

/** The percentage or the step of a set on the own calendar, to be chosen anew. */
export function PrescriptionButton({ exerciseId, set, reference }: SetCell & { reference: Reference }) {
  const dismissKeyboard = useDismissKeyboard();
  const { exercise, updateWorkoutSetExercise } = useExerciseEditor(exerciseId);
  const [isPickerDisplayed, setIsPickerDisplayed] = useState(false);
  const { isStep, number } = reference;
  const value = number || (isStep ? 0 : 50);
  // The planned value may lie between the offered ones: a coach may have typed it, or it was converted from the other unit.
  const values = [...new Set([...(isStep ? STEPS : PERCENTAGES), value])].sort((a, b) => a - b);
  const toPounds = isStep && exercise?.isMetric;
  return (
    <>
      <Pressable
        role="button"
        aria-label={`Set ${set}, planned: ${referenceText(reference)}`}
        onPress={() => {
          dismissKeyboard();
          setIsPickerDisplayed(true);
        }}
        style={styles.button}
      >
        <Paragraph maxFontSizeMultiplier={1.3} style={styles.text}>
          {referenceText(reference)}
        </Paragraph>
      </Pressable>
      {isPickerDisplayed && (
        <SelectValueModal
          title={isStep ? 'Linear Weight Progression' : 'Weight (%)'}
          options={values.map((entry) => ({ value: entry, label: isStep ? `+ ${entry}` : `${entry}%` }))}
          value={value}
          close={() => setIsPickerDisplayed(false)}
          savesBeside
          save={(next) =>
            updateWorkoutSetExercise(`param_2_rx_${set}`, toPounds ? convertWeight(next, false) : next)
          }
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  button: {
    ...Layout.columnJustifyCenter,
    // A weight with a decimal has room beside it, also on a small phone.
    minWidth: '40%',
    paddingHorizontal: PADDING_INCREMENT / 2,
    backgroundColor: COLORS.BLUE_70_PERCENT,
  },
  text: { fontSize: 12, fontWeight: 'bold', color: COLORS.BLUE },
});
