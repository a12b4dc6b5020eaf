/*
 * Shows the bar above a library template: the way back, the writer's picture, the editable name
 * and, if the caller allows it, a button to the reorder screen. The name goes from the store into
 * the editor text hook, which holds what is being typed, and returns to the store through a
 * dispatch once it is saved.
 */
import { useNavigation } from '@react-navigation/native';
import { type ComponentRef, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { EditableSessionTitle } from '@/calendar/planned/EditableSessionTitle';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch } from '@/core/hooks';
import { useProfileImageUrl } from '@/core/user/useProfileImageUrl';
import { useWorkoutLookup } from '@/planning/ProgramWorkoutContext';
import { setWorkoutProperties } from '@/planning/writing/writePlan';
import type { TextInput } from '@/platform/text/TextInput';
import { TouchArea } from '@/platform/touch/TouchArea';
import { useEditorText } from '@/programming/fields/useEditorText';
import type { EditorNavigation } from '@/programming/routes';

/**
 * The editor passes canReorder as true when its list has more than one row.
 */
type EditTemplateHeaderProps = { workoutId: number; canReorder: boolean };

/** Above a template of the library. */
export function EditTemplateHeader({ workoutId, canReorder }: EditTemplateHeaderProps) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<EditorNavigation>();
  const profileImage = useProfileImageUrl();
  // Falls back to an empty text, so the field has a string to show even when the workout is not
  // found.
  const title = useWorkoutLookup(workoutId)?.title ?? '';
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  // Surrounding spaces are dropped before saving, so " Leg Day " is stored as "Leg Day". A title
  // of nothing but spaces counts as empty: no dispatch happens and the store keeps the previous
  // name.
  const { hasFocus, fieldProps } = useEditorText(title, (typed) => {
    // An emptied title is not saved: a template needs a name to be found by.
    if (typed.trim()) dispatch(setWorkoutProperties(workoutId, { title: typed.trim() }));
  });
  // The title field has its own prop names, so the hook's handlers are mapped by hand. Saving
  // hangs on onBlur and the focus state on onFocus; if either is left out, the typed text is not
  // saved or the focus is not noticed.
  return (
    <View style={styles.row}>
      <TouchArea aria-label="Back" onPress={navigation.goBack}>
        <Icon name="chevron-left" color={COLORS.FOREGROUND} />
      </TouchArea>
      <Avatar url={profileImage} />
      <View style={styles.title}>
        <EditableSessionTitle
          sessionTitle={fieldProps.value}
          setSessionTitle={fieldProps.onChangeText}
          saveSessionTitle={fieldProps.onBlur}
          editableTitleHasFocus={hasFocus}
          setEditableTitleHasFocus={fieldProps.onFocus}
          editableTitleRef={field}
        />
      </View>
      {canReorder && (
        <TouchArea
          reach={6}
          onPress={() => navigation.navigate('ReorderWorkoutSets', { workoutId })}
          style={styles.reorder}
        >
          <Paragraph maxFontSizeMultiplier={1.3} style={styles.reorderText}>
            Reorder
          </Paragraph>
        </TouchArea>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: PADDING_INCREMENT,
    padding: 2 * PADDING_INCREMENT,
  },
  title: { flex: 1 },
  reorder: {
    padding: PADDING_INCREMENT,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 4,
    borderColor: COLORS.GRAY,
  },
  reorderText: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
});
