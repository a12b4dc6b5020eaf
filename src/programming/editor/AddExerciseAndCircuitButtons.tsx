/*
 * Offers the two ways to add to the workout being edited. Both buttons open the same selection
 * list and differ only in the tab it starts on. The workout id comes from `WorkoutContext`, so
 * they have to stand inside its provider. The footer version also switches them off for a
 * published session, while `AddButtons` alone leaves that to its caller.
 */
import { useNavigation } from '@react-navigation/native';
import { use } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useKeypadSize } from '@/common/kit/keypad/keyboardStyles';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { useProgramWorkoutContext, WorkoutContext } from '@/planning/ProgramWorkoutContext';
import type { EditorNavigation } from '@/programming/routes';

/** With room for the keypad, so that the last block can be scrolled above it. */
export function AddExerciseAndCircuitButtons() {
  // Undefined outside a program workout; the default of `isDisabled` then applies and the buttons
  // stay enabled.
  const isPublished = useProgramWorkoutContext()?.published;
  // The footer's top margin already takes 4 increments, so the minimum height is reduced by as
  // much. With a keypad of 300 and an increment of 8, 32 of margin and 268 of footer make 300
  // again.
  const { height } = useKeypadSize();
  return (
    <View style={[styles.footer, { minHeight: height - 4 * PADDING_INCREMENT }]}>
      <AddButtons isDisabled={isPublished} />
    </View>
  );
}

export const AddButtons = ({ isDisabled = false }: { isDisabled?: boolean }) => (
  <View style={styles.row}>
    <AddButton text="Add Exercise" tab={0} isDisabled={isDisabled} />
    <AddButton text="Add Circuit" tab={1} isDisabled={isDisabled} />
  </View>
);

/**
 * `tab` is the index the selection list opens on: 0 for exercises, 1 for circuits.
 */
function AddButton({ text, tab, isDisabled }: { text: string; tab: number; isDisabled: boolean }) {
  const navigation = useNavigation<EditorNavigation>();
  const workoutId = use(WorkoutContext);
  const { online, showOfflineAlert } = useOfflineAlertMode();

  function openList() {
    // Checked on the press, not by disabling the button, so that an offline coach is told why no
    // list opens.
    if (!online) return showOfflineAlert();
    // Without a workout there is nothing to add to, and the press does nothing.
    if (workoutId === undefined) return;
    navigation.navigate('AddPrescribedExerciseSelectionList', { workoutId, defaultNavigationIndex: tab });
  }
  return (
    <Pressable role="button" disabled={isDisabled} onPress={openList} style={styles.button}>
      <View style={[styles.circle, isDisabled && styles.disabledCircle]}>
        <Icon name="plus" size={18} color={isDisabled ? COLORS.DISABLED_GRAY : COLORS.BLUE} />
      </View>
      <Paragraph style={[styles.text, isDisabled && styles.disabledText]}>{text}</Paragraph>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  footer: { marginTop: 4 * PADDING_INCREMENT },
  row: { flexDirection: 'row' },
  button: {
    ...Layout.rowJustifiedCentered,
    flex: 1,
    gap: PADDING_INCREMENT,
    minHeight: 48,
    paddingHorizontal: PADDING_INCREMENT,
  },
  circle: {
    ...Layout.columnJustifyCenter,
    width: 32,
    height: 32,
    borderRadius: 16,
    borderWidth: 2,
    borderColor: COLORS.BLUE,
  },
  disabledCircle: { borderColor: COLORS.DISABLED_GRAY },
  text: { flexShrink: 1, fontWeight: 'bold', color: COLORS.FOREGROUND },
  disabledText: { color: QUIET_TEXT_COLOR },
});
