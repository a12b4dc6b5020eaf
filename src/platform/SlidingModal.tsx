/*
 * Shows a modal and, while it covers the screen, keeps the shared mark in `windowsAbove` set.
 */
import { useEffect } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { useOccupation } from './occupation';
import { WindowFrame } from './WindowFrame';
import { setCovered } from './windowsAbove';

/** A window above the screen that slides in from below, and out again. */
export function SlidingModal({ visible = false, onDismiss, children, ...props }: ModalProps) {
  useOccupation(visible);
  useEffect(() => {
    // Only the opening is noted here: when `visible` turns false the window still has to slide
    // out, so clearing waits for `onDismiss`.
    if (visible) setCovered(true);
  }, [visible]);
  return (
    <Modal
      {...props}
      visible={visible}
      onDismiss={() => {
        setCovered(false);
        onDismiss?.();
      }}
      transparent
      animationType="slide"
    >
      <WindowFrame>{children}</WindowFrame>
    </Modal>
  );
}
