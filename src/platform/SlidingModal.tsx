import { Modal, type ModalProps } from 'react-native';
import { useOccupation } from './occupation';

/** A window above the screen that slides in from below, and out again. */
export function SlidingModal(props: ModalProps) {
  useOccupation(props.visible === true);
  return <Modal {...props} transparent animationType="slide" />;
}
