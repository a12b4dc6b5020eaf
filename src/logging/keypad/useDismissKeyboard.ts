import { useAppDispatch } from '@/core/hooks';
import { saveValue } from '@/logging/saveValue';

/** For what opens beside the keypad: it goes away, and what was typed is kept. */
export function useDismissKeyboard() {
  const dispatch = useAppDispatch();
  return () => void dispatch(saveValue());
}
