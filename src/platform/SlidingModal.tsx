import { Modal, type ModalProps } from 'react-native';

/** A window above the screen that slides in from below, and out again. */
export const SlidingModal = (props: ModalProps) => <Modal {...props} transparent animationType="slide" />;
