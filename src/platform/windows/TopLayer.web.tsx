/*
 * Keeps a browser modal open for as long as it is mounted, and holds off quiet moments meanwhile.
 */
import { Modal } from 'react-native';
import { useOccupation } from './occupation';
import type { TopLayerProps } from './topLayerProps';

export function TopLayer({ label, onClose, children }: TopLayerProps) {
  useOccupation(true);
  return (
    <Modal transparent animationType="none" aria-label={label} onRequestClose={onClose}>
      {children}
    </Modal>
  );
}
