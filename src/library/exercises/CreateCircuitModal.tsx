/*
 * Shows an empty circuit form in a sliding window, where a request to close the window takes the
 * same way out as the card's close button: the editor's discard.
 */
import { SlidingModal } from '@/platform/windows/SlidingModal';
import { CircuitForm } from './CircuitForm';
import type { CreateItemModalProps } from './CreateExerciseModal';
import { useEditor } from './useEditor';

export function CreateCircuitModal({
  isVisible,
  closeModal,
  onSuccess = () => {},
  defaultTitle,
  source,
}: CreateItemModalProps) {
  const editor = useEditor(source, closeModal, onSuccess);
  return (
    <SlidingModal visible={isVisible} aria-label="New Circuit" onRequestClose={editor.discard}>
      <CircuitForm editor={editor} defaultTitle={defaultTitle} />
    </SlidingModal>
  );
}
