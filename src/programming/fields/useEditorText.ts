import { use } from 'react';
import { useTypedText } from '@/planning/writing/useTypedText';
import { KeyboardContext } from '@/programming/keypad/KeyboardProvider';

/** A text of the editor while the coach types it: the keypad for numbers gives way to the phone's keyboard. */
export function useEditorText(stored: string, save: (text: string) => void) {
  const { openCell } = use(KeyboardContext);
  const { hasFocus, fieldProps } = useTypedText(stored, save);
  function onFocus() {
    fieldProps.onFocus();
    openCell(null);
  }
  return { hasFocus, fieldProps: { ...fieldProps, onFocus } };
}
