import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch } from '@/core/hooks';
import { useExercise } from '@/training/useExercise';
import { addSet, canAddSet, canRemoveSet, removeSet } from './logSets';

type AddRemoveRowProps = { exerciseId: number; isOwn: boolean };

export function AddRemoveRow({ exerciseId, isOwn }: AddRemoveRowProps) {
  const dispatch = useAppDispatch();
  const exercise = useExercise(exerciseId);
  if (!exercise) return null;
  return (
    <View style={styles.row}>
      <IconButton
        iconKey="minus"
        aria-label="Remove the last set"
        disabled={!canRemoveSet(exercise, isOwn)}
        onPress={() => dispatch(removeSet(exerciseId))}
        overrideButtonStyle={styles.button}
      />
      <Paragraph style={styles.text}>Set</Paragraph>
      <IconButton
        iconKey="plus"
        aria-label="Add a set"
        disabled={!canAddSet(exercise)}
        onPress={() => dispatch(addSet(exerciseId))}
        overrideButtonStyle={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...Layout.rowJustifiedCentered, marginVertical: PADDING_INCREMENT },
  button: { marginVertical: PADDING_INCREMENT },
  text: { fontWeight: 'bold', color: COLORS.FOREGROUND },
});
