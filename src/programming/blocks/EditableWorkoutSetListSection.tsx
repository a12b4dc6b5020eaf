/*
 * Lays out one row of the workout editor: a gutter with an optional circled label above an
 * optional button, and the content beside it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CircleLabel } from '@/common/kit/pictures/CircleLabel';
import { GUTTER_WIDTH } from '@/programming/WorkoutSetListSection';

type EditableWorkoutSetListSectionProps = {
  /** Stands in a circle beside the content. */
  idValue?: string;
  gutterButton?: ReactNode;
  children: ReactNode;
};

export const EditableWorkoutSetListSection = ({
  idValue,
  gutterButton,
  children,
}: EditableWorkoutSetListSectionProps) => (
  <View style={styles.row}>
    <View style={styles.gutter}>
      {idValue && <CircleLabel label={idValue} />}
      <View style={styles.button}>{gutterButton}</View>
    </View>
    <View style={styles.content}>{children}</View>
  </View>
);

/**
 * The gutter takes its width from `WorkoutSetListSection`, so both kinds of row line up. The
 * button's box fills the height left under the circle and centres the button in it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  gutter: { width: GUTTER_WIDTH, alignItems: 'center' },
  button: { flex: 1, justifyContent: 'center' },
  content: { flex: 1, marginVertical: 6 },
});
