import { useState } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { isMotionReduced } from '@/platform/device/motion';
import { useOccupation } from './occupation';
import { useNativeWindow, WindowContext } from './useNativeWindow';
import { WindowFrame } from './WindowFrame';

/**
 * A window above the screen that slides in from below, and out again. Leave it in its place and change `visible`: one
 * that goes with its component can't say when it is gone.
 */
export function SlidingModal({ visible = false, children, ...props }: ModalProps) {
  useOccupation(visible);
  const { isShown, window, arrive } = useNativeWindow(visible);
  // An open window would be made anew for another animation, and lose the keyboard.
  const [animationType] = useState<'fade' | 'slide'>(() => (isMotionReduced() ? 'fade' : 'slide'));
  return (
    <Modal
      {...props}
      visible={isShown}
      onShow={arrive}
      onDismiss={arrive}
      transparent
      animationType={animationType}
    >
      <WindowContext value={window}>
        <WindowFrame window={window}>{children}</WindowFrame>
      </WindowContext>
    </Modal>
  );
}
