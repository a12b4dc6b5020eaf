import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { GUTTER_WIDTH } from '@/calendar/planned/WorkoutSetListSection';
import { CircleLabel } from '@/common/kit/pictures/CircleLabel';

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

// Taps beside the section's buttons go through to the button behind it, which opens the editor.
const styles = StyleSheet.create({
  row: { flexDirection: 'row', pointerEvents: 'box-none' },
  gutter: { width: GUTTER_WIDTH, alignItems: 'center', pointerEvents: 'box-none' },
  button: { flex: 1, justifyContent: 'center', pointerEvents: 'box-none' },
  content: { flex: 1, marginVertical: 6, pointerEvents: 'box-none' },
});
