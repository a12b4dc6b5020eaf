import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { readCell } from '@/logging/cell';
import { find } from '@/training/lookup';
import type { SetNumber } from '@/training/sets';
import { CheckCircle } from './CheckCircle';
import { ExerciseTableCell } from './ExerciseTableCell';
import { toggleSet } from './logSets';
import { ROW_HEIGHT, rowStyles } from './rowStyles';

type ExerciseTableRowProps = {
  exerciseId: number;
  set: SetNumber;
  canEdit: boolean;
  hasSecondColumn: boolean;
  recordReps?: number;
};

export function ExerciseTableRow({ hasSecondColumn, ...cell }: ExerciseTableRowProps) {
  const { exerciseId, set, canEdit } = cell;
  const dispatch = useAppDispatch();
  const isMade = useAppSelector(({ training }) => readCell(training, { exerciseId, set, param: 1 })?.isMade);
  const isAdded = useAppSelector(
    ({ training }) => set > (find(training.exerciseLookup, exerciseId)?.setCount ?? 0),
  );
  return (
    <View style={[rowStyles.row, styles.row]}>
      <View style={rowStyles.edge}>
        <Paragraph style={[styles.number, (isAdded || canEdit) && styles.ownNumber]}>{set}</Paragraph>
      </View>
      <ExerciseTableCell {...cell} param={1} />
      {hasSecondColumn && <ExerciseTableCell {...cell} param={2} />}
      <View style={rowStyles.edge}>
        <CheckCircle
          label={`Set ${set}`}
          state={isMade === null || isMade === undefined ? 'open' : isMade ? 'made' : 'missed'}
          onPress={() => dispatch(toggleSet(exerciseId, set))}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: ROW_HEIGHT },
  number: { color: QUIET_TEXT_COLOR },
  ownNumber: { color: COLORS.BLACK },
});
