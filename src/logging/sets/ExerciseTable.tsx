import { StyleSheet, View } from 'react-native';
import { LoggingKeyboardDismissingView } from '@/logging/keypad/LoggingKeyboardDismissingView';
import type { SetRecords } from '@/logging/records/useSetRecords';
import { SETS } from '@/training/sets';
import { useExercise } from '@/training/useExercise';
import { AddRemoveRow } from './AddRemoveRow';
import { ExerciseTableHeader } from './ExerciseTableHeader';
import { ExerciseTableRow } from './ExerciseTableRow';
import { ROW_GAP } from './rowStyles';

type ExerciseTableProps = {
  exerciseId: number;
  /** What is planned can be changed, too: the session is of the own calendar. */
  canEdit: boolean;
  records: SetRecords;
};

/** The sets of an exercise: a row each, to be logged. */
export function ExerciseTable({ exerciseId, canEdit, records }: ExerciseTableProps) {
  const exercise = useExercise(exerciseId);
  if (!exercise) return null;
  const { instanceSetCount, param_2_type } = exercise;
  const hasSecondColumn = param_2_type > 0 || canEdit;
  return (
    <LoggingKeyboardDismissingView role="group" aria-label={exercise.title.trim()}>
      <ExerciseTableHeader exercise={exercise} canEdit={canEdit} hasSecondColumn={hasSecondColumn} />
      <View style={styles.rows}>
        {SETS.slice(0, instanceSetCount).map((set) => (
          <ExerciseTableRow
            key={set}
            exerciseId={exerciseId}
            set={set}
            canEdit={canEdit}
            hasSecondColumn={hasSecondColumn}
            recordReps={records[set]}
          />
        ))}
      </View>
      <AddRemoveRow exerciseId={exerciseId} />
    </LoggingKeyboardDismissingView>
  );
}

const styles = StyleSheet.create({ rows: { gap: ROW_GAP } });
