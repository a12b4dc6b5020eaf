import { useAppDispatch } from '@/core/hooks';
import { saveValue } from '@/logging/saveValue';

/** For buttons that open something else while somebody types: closes the keypad and keeps what was typed. */
export function useDismissKeyboard() {
  const dispatch = useAppDispatch();
  return () => void dispatch(saveValue());
}
