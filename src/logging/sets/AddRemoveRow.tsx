/*
 * Draws the minus and plus buttons below an exercise's sets. A press dispatches the change to the
 * store and then scrolls the surrounding page by the height of one row, through the context that
 * the page provides. Whether a button is enabled is worked out from the exercise on each render.
 */
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { LoggingScrollViewContext } from '@/logging/screen/LoggingScrollViewContext';
import { find } from '@/training/lookup';
import { isOnOwnCalendar } from '@/training/saving';
import { useExercise } from '@/training/useExercise';
import { addSet, canAddSet, canRemoveSet, removeSet } from './logSets';
import { ROW_GAP, ROW_HEIGHT } from './rowStyles';

export function AddRemoveRow({ exerciseId }: { exerciseId: number }) {
  const dispatch = useAppDispatch();
  const { scrollBy } = use(LoggingScrollViewContext);
  const exercise = useExercise(exerciseId);
  // The exercise may be missing here, and then no session is looked up. The result matters only
  // for removing a set; adding doesn't depend on it.
  const isOwn = useAppSelector(({ training, user }) =>
    isOnOwnCalendar(exercise && find(training.sessionLookup, exercise.sessionId), user),
  );
  // This return has to stay below the hooks, which React needs in the same order on every render.
  if (!exercise) return null;

  // The page scrolls along with the added or removed row, so the buttons stay under the finger for the next tap.
  function add() {
    // The distance is a row and its gap, so it has to match what one set takes up in the table.
    dispatch(addSet(exerciseId));
    scrollBy(ROW_HEIGHT + ROW_GAP);
  }
  // The mirror image of adding: the same distance with a negative sign scrolls back up by one row.
  function remove() {
    dispatch(removeSet(exerciseId));
    scrollBy(-ROW_HEIGHT - ROW_GAP);
  }
  return (
    <View style={styles.row}>
      <IconButton
        iconKey="minus"
        aria-label="Remove the last set"
        disabled={!canRemoveSet(exercise, isOwn)}
        onPress={remove}
        overrideButtonStyle={styles.button}
      />
      <Paragraph style={styles.text}>Set</Paragraph>
      <IconButton
        iconKey="plus"
        aria-label="Add a set"
        disabled={!canAddSet(exercise)}
        onPress={add}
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
