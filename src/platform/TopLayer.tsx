import { Modal } from 'react-native';
import { useOccupation } from './occupation';
import { WindowFrame } from './WindowFrame';

export type TopLayerProps = {
  /** What a screen reader says when it opens. */
  label: string;
  /** The phone's back button, or Escape. */
  onClose: () => void;
  children: React.ReactNode;
};

/** Lies above everything else, open modals included, and holds the focus while it is there. */
export function TopLayer({ label, onClose, children }: TopLayerProps) {
  useOccupation(true);
  return (
    <Modal transparent statusBarTranslucent animationType="none" aria-label={label} onRequestClose={onClose}>
      <WindowFrame>{children}</WindowFrame>
    </Modal>
  );
}
