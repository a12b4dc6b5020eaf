import { Modal, type ModalProps } from 'react-native';
import { useOccupation } from './occupation';

/**
 * Slides in, and is gone at once. While it slid out it would hold the focus, and then scroll the page back to the
 * button that opened it, away from what the person does next.
 */
export function SlidingModal({ visible = false, ...props }: ModalProps) {
  useOccupation(visible);
  return visible && <Modal {...props} transparent animationType="slide" />;
}
