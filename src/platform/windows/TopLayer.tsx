import { Modal } from 'react-native';
import { useOccupation } from './occupation';
import type { TopLayerProps } from './topLayerProps';
import { useNativeWindow } from './useNativeWindow';
import { WindowFrame } from './WindowFrame';

/** Lies above everything else, open modals included, and holds the focus while it is there. */
export function TopLayer({ label, onClose, children }: TopLayerProps) {
  useOccupation(true);
  const { isShown, window, arrive } = useNativeWindow(true, true);
  return (
    <Modal
      visible={isShown}
      transparent
      statusBarTranslucent
      animationType="none"
      aria-label={label}
      onShow={arrive}
      onRequestClose={onClose}
    >
      <WindowFrame window={window}>{children}</WindowFrame>
    </Modal>
  );
}
