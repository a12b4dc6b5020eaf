/*
 * Shows an empty exercise form in a sliding window and declares the props that the window for
 * circuits shares. The editor gets the source and both callbacks; the form and the window's own
 * close request then work through that one editor.
 */
import type { ExerciseListItem } from '@/library/api';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import { ExerciseForm } from './ExerciseForm';
import type { ItemSource } from './itemChanges';
import { useEditor } from './useEditor';

export type CreateItemModalProps = {
  isVisible: boolean;
  closeModal: () => void;
  /** Told of what the server made. All lists show it already. */
  onSuccess?: (item: ExerciseListItem) => void;
  defaultTitle?: string;
  source: ItemSource;
};

export function CreateExerciseModal({
  isVisible,
  closeModal,
  onSuccess = () => {},
  defaultTitle,
  source,
}: CreateItemModalProps) {
  const editor = useEditor(source, closeModal, onSuccess);
  return (
    <SlidingModal visible={isVisible} aria-label="New Exercise" onRequestClose={editor.discard}>
      <ExerciseForm editor={editor} defaultTitle={defaultTitle} />
    </SlidingModal>
  );
}
