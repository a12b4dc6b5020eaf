/*
 * Frames a form with a heading, a close button, a trash can for an item that exists, and the
 * button that saves. It keeps no state: the form decides whether and what to save, and the editor
 * tells whether a save is running and carries out discarding and removing. The presence of an item
 * switches the wording between making and changing.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { H1 } from '@/common/kit/text/H1';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { CenteredCard } from '@/common/kit/windows/CenteredCard';
import type { ExerciseListItem } from '@/library/api';
import { TouchArea } from '@/platform/touch/TouchArea';
import { kindOf } from './itemChanges';
import type { Editor } from './useEditor';

type EditorCardProps = {
  title: 'Exercise' | 'Circuit';
  editor: Editor;
  /** What is changed; without it something new is made. */
  item?: ExerciseListItem;
  /**
   * Whether the fields are fit to be saved. The form works this out anew on each render; a running
   * save is no part of it, as the card reads that from the editor.
   */
  canSave: boolean;
  save: () => void;
  /** The fields. */
  children: React.ReactNode;
};

/** The card of a form, with its buttons. */
export function EditorCard({ title, editor, item, canSave, save, children }: EditorCardProps) {
  // Deleting and closing are blocked while a save runs, so that neither can cut across a request
  // whose answer is still awaited.
  return (
    <CenteredCard>
      <View style={styles.header}>
        <H1 style={styles.title}>{`${item ? 'Edit' : 'New'} ${title}`}</H1>
        {item && (
          <TouchArea
            aria-label={`Delete the ${kindOf(item)}`}
            testID={`edit-${kindOf(item)}-trash-can`}
            disabled={editor.isSaving}
            onPress={() => editor.remove(item)}
            style={styles.icon}
          >
            <Icon name="trash-can-outline" size={28} color={COLORS.BLUE} />
          </TouchArea>
        )}
        <TouchArea aria-label="Close" disabled={editor.isSaving} onPress={editor.discard} style={styles.icon}>
          <Icon name="close" size={26} color={COLORS.BLACK} />
        </TouchArea>
      </View>
      <ScrollView automaticallyAdjustKeyboardInsets keyboardShouldPersistTaps="handled" style={styles.form}>
        {children}
      </ScrollView>
      <PrimaryButton
        text={item ? 'Save' : 'Create'}
        showActivity={editor.isSaving}
        disabled={!canSave}
        onPress={save}
      />
    </CenteredCard>
  );
}

export const FieldLabel = ({ text }: { text: string }) => <Paragraph style={styles.label}>{text}</Paragraph>;

/**
 * The form takes no more height than its fields need, and shrinks when the card runs out of room.
 * The fields then scroll, while the heading and the save button stay in view.
 */
const styles = StyleSheet.create({
  header: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT },
  title: { flex: 1 },
  icon: { padding: PADDING_INCREMENT / 2 },
  form: { flexGrow: 0, flexShrink: 1 },
  label: { marginTop: PADDING_INCREMENT, fontSize: 11, fontWeight: 'bold' },
});
