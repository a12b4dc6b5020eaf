import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { PARAM_TYPE_NONE } from '@/common/parameterTypes';
import { useAppDispatch } from '@/core/hooks';
import { useParamTypeOptions } from '@/library/exercises/useParamTypeOptions';
import { useDismissKeyboard } from '@/logging/keypad/useDismissKeyboard';
import { TouchArea } from '@/platform/touch/TouchArea';
import { isExerciseComplete } from '@/training/completion';
import type { ParamNumber } from '@/training/sets';
import type { TrainingExercise } from '@/training/trainingTransform';
import { CheckCircle } from './CheckCircle';
import { unitText } from './describeCell';
import { isCompletable, toggleCompleteTable } from './logSets';
import { rowStyles } from './rowStyles';
import { SelectValueModal } from './SelectValueModal';
import { useExerciseEditor } from './useExerciseEditor';

type ExerciseTableHeaderProps = { exercise: TrainingExercise; canEdit: boolean; hasSecondColumn: boolean };

/** What the columns hold, and one button for all sets. */
export function ExerciseTableHeader({ exercise, canEdit, hasSecondColumn }: ExerciseTableHeaderProps) {
  const dispatch = useAppDispatch();
  const isDone = isExerciseComplete(exercise);
  return (
    <View style={[rowStyles.row, styles.header]}>
      <View style={rowStyles.edge}>
        <Paragraph maxFontSizeMultiplier={1.2} style={styles.text}>
          Sets
        </Paragraph>
      </View>
      <ColumnHeader exercise={exercise} param={1} canEdit={canEdit} />
      {hasSecondColumn && <ColumnHeader exercise={exercise} param={2} canEdit={canEdit} />}
      <View style={rowStyles.edge}>
        {isCompletable(exercise) && (
          <CheckCircle
            label="All sets"
            mark="check-all"
            state={isDone ? 'made' : 'open'}
            onPress={() => dispatch(toggleCompleteTable(exercise.id))}
          />
        )}
      </View>
    </View>
  );
}

type ColumnHeaderProps = { exercise: TrainingExercise; param: ParamNumber; canEdit: boolean };

function ColumnHeader({ exercise, param, canEdit }: ColumnHeaderProps) {
  const dismissKeyboard = useDismissKeyboard();
  const { updateWorkoutSetExercise } = useExerciseEditor(exercise.id);
  const [isPickerDisplayed, setIsPickerDisplayed] = useState(false);
  const property = `param_${param}_type` as const;
  const type = exercise[property];
  const options = useParamTypeOptions(param === 2, false, type);
  const label = type === PARAM_TYPE_NONE ? '+ Add' : unitText(exercise, param);
  const text = <Paragraph style={[styles.text, canEdit && styles.editable]}>{label}</Paragraph>;
  if (!canEdit) return <View style={[rowStyles.value, styles.label]}>{text}</View>;
  return (
    <>
      <TouchArea
        reach={4}
        aria-label={type === PARAM_TYPE_NONE ? 'Add a second value' : `${label}, change`}
        onPress={() => {
          dismissKeyboard();
          setIsPickerDisplayed(true);
        }}
        style={[rowStyles.value, styles.label, styles.button]}
      >
        {text}
      </TouchArea>
      {isPickerDisplayed && (
        <SelectValueModal
          title="Kind of value"
          options={options.map(({ id, title }) => ({ value: id, label: title }))}
          value={type}
          close={() => setIsPickerDisplayed(false)}
          save={(next) => updateWorkoutSetExercise(property, next)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  header: { marginBottom: PADDING_INCREMENT / 2 },
  text: { fontSize: 14, fontWeight: 'bold', textAlign: 'center' },
  label: { ...Layout.columnJustifyCenter, minHeight: 36 },
  button: { borderRadius: PADDING_INCREMENT, backgroundColor: COLORS.BLUE_70_PERCENT },
  editable: { color: COLORS.BLUE },
});
