import { Modal, type ModalProps } from 'react-native';
import { addStyles } from '@/platform/device/addStyles.web';
import { useOccupation } from './occupation';

// The toolkit opens a window by an animation, and waits for its end: so that can only be made very short, not left out.
addStyles(`
  @media (prefers-reduced-motion: reduce) {
    div:has([aria-modal=true]) { animation-duration: 1ms !important; }
  }
`);

/**
 * Slides in, and is gone at once. While it slid out it would hold the focus, and then scroll the page back to the
 * button that opened it, away from what the person does next.
 */
export function SlidingModal({ visible = false, ...props }: ModalProps) {
  useOccupation(visible);
  return visible && <Modal {...props} transparent animationType="slide" />;
}
