import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardVisibility } from '@/common/useKeyboardVisibility';

/** How far the last thing on a screen keeps from its lower edge: while the keyboard is there, it stands right on it. */
export function useRoomBelow() {
  const { bottom } = useSafeAreaInsets();
  return useKeyboardVisibility() ? 0 : bottom;
}
