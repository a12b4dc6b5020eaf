import { Modal, type ModalProps } from 'react-native';

/**
 * Slides in, and is gone at once. While it slid out it would hold the focus, and then scroll the page back to the
 * button that opened it, away from what the person does next.
 */
export const SlidingModal = ({ visible, ...props }: ModalProps) =>
  visible && <Modal {...props} transparent animationType="slide" />;
