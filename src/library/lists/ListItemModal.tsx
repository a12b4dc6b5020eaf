/*
 * Shows one exercise or circuit in a sliding window, either as a card to read or as a form to
 * edit. The caller opens and closes the window through `item` alone, while the window keeps its
 * own copy of the last item and whether it is being edited. The card's pencil switches to the
 * form, which works through the editor from `useEditor`. Leaving by either way runs `close`, which
 * ends the editing and then tells the caller.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Icon } from '@/common/kit/pictures/Icon';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { CenteredCard } from '@/common/kit/windows/CenteredCard';
import { useUserId } from '@/core/user/useUserId';
import type { CircuitItem, ExerciseListItem } from '@/library/api';
import { CircuitForm } from '@/library/exercises/CircuitForm';
import { ExerciseForm } from '@/library/exercises/ExerciseForm';
import type { ItemSource } from '@/library/exercises/itemChanges';
import { useEditor } from '@/library/exercises/useEditor';
import { YoutubeVimeoPlayer } from '@/library/video/YoutubeVimeoPlayer';
import { TouchArea } from '@/platform/touch/TouchArea';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import { useExerciseList } from './useExerciseList';

type ListItemModalProps = {
  /** What the window is about; it is open while there is one. */
  item: ExerciseListItem | undefined;
  /**
   * Has to make `item` undefined, since the window's visibility depends on nothing else.
   */
  closeModal: () => void;
  /** Told of what its owner has changed. All lists show it already. */
  onEditSuccess?: (item: ExerciseListItem) => void;
  onDeleted?: (item: ExerciseListItem) => void;
  source: ItemSource;
};

/** All about an exercise or a circuit. Its owner can change it here. */
export function ListItemModal({
  item,
  closeModal,
  onEditSuccess = () => {},
  onDeleted,
  source,
}: ListItemModalProps) {
  // Stays to be seen while the window slides out.
  const [shownItem, setShownItem] = useState(item);
  const [isEditing, setIsEditing] = useState(false);
  // Setting state while rendering makes React render again at once, before the old item can be
  // seen. The comparison is by reference, so a new object with the same id also counts as another
  // item and ends the editing. An undefined `item` changes nothing here, which leaves the last one
  // in place.
  if (item && item !== shownItem) {
    setShownItem(item);
    setIsEditing(false);
  }
  // Editing has to end here: if the same object is opened again, the check above finds no change,
  // and the window would come up with the form.
  const close = () => {
    setIsEditing(false);
    closeModal();
  };
  // Gets `close` and not `closeModal`, so that leaving through the editor resets the editing too.
  const editor = useEditor(source, close, onEditSuccess, onDeleted);

  // Comes after the hooks, which have to run in the same order on each render. It applies only
  // until there has been a first item.
  if (!shownItem) return null;
  return (
    <SlidingModal
      visible={item !== undefined}
      aria-label={shownItem.title.trim()}
      testID="list-item-modal"
      onRequestClose={isEditing ? editor.discard : close}
    >
      {!isEditing && <ItemCard item={shownItem} edit={() => setIsEditing(true)} close={close} />}
      {isEditing &&
        (shownItem.isCircuit ? (
          <CircuitForm editor={editor} circuit={shownItem} />
        ) : (
          <ExerciseForm editor={editor} exercise={shownItem} />
        ))}
    </SlidingModal>
  );
}

type ItemCardProps = { item: ExerciseListItem; edit: () => void; close: () => void };

/**
 * Takes the title and the texts as they are; instructions that are empty or null take up no
 * paragraph. Only the user whose id is on the item gets the pencil, so for others `edit` is not
 * reachable from here.
 */
function ItemCard({ item, edit, close }: ItemCardProps) {
  const isOwner = item.userId === useUserId();
  return (
    <CenteredCard>
      <View style={styles.header}>
        <H2 style={styles.title}>{item.title.trim()}</H2>
        {isOwner && (
          <TouchArea aria-label="Edit" testID="edit-pencil" onPress={edit} style={styles.icon}>
            <Icon name="pencil" />
          </TouchArea>
        )}
        <TouchArea aria-label="Close" onPress={close} style={styles.icon}>
          <Icon name="close" />
        </TouchArea>
      </View>
      <ScrollView
        role="group"
        aria-label={item.title.trim()}
        tabIndex={0}
        alwaysBounceVertical={false}
        style={styles.content}
      >
        <Paragraph style={[styles.text, styles.prescription]}>{item.prescription}</Paragraph>
        {item.instructions ? <Paragraph style={styles.text}>{item.instructions}</Paragraph> : null}
        {item.isCircuit ? <CircuitVideos circuit={item} /> : <YoutubeVimeoPlayer url={item.videoUrl} />}
      </ScrollView>
    </CenteredCard>
  );
}

/**
 * Goes through the loaded list and not through `exerciseIds`, so the videos stand in the list's
 * order and an exercise that the circuit repeats appears once. With the ids 5, 3, 5 and a list
 * that has 3 before 5, there are two videos: 3, then 5. Ids that the list lacks are passed over,
 * and nothing shows while the list loads.
 */
function CircuitVideos({ circuit }: { circuit: CircuitItem }) {
  const { exerciseList } = useExerciseList();
  return exerciseList.map(
    (item) =>
      !item.isCircuit &&
      circuit.exerciseIds.includes(item.id) && (
        <View key={item.id} style={styles.video}>
          <YoutubeVimeoPlayer url={item.videoUrl} />
        </View>
      ),
  );
}

/**
 * `content` does not grow but may shrink: a short text leaves the card small, and a long one
 * scrolls within it.
 */
const styles = StyleSheet.create({
  header: { ...Layout.rowRowJustifiedTopLeft, gap: PADDING_INCREMENT, marginBottom: PADDING_INCREMENT },
  title: { flex: 1 },
  icon: { padding: PADDING_INCREMENT / 2 },
  content: { flexGrow: 0, flexShrink: 1 },
  text: { fontSize: 14, marginBottom: 2 * PADDING_INCREMENT },
  prescription: { fontWeight: 'bold' },
  video: { marginVertical: PADDING_INCREMENT },
});
