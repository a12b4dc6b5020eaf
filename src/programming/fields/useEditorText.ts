import { use } from 'react';
import { useTypedText } from '@/planning/writing/useTypedText';
import { KeyboardContext } from '@/programming/keypad/KeyboardProvider';

/** A text of the editor while the coach types it: the keypad for numbers gives way to the phone's keyboard. */
export function useEditorText(...args: Parameters<typeof useTypedText>) {
  const { openCell } = use(KeyboardContext);
  const { hasFocus, fieldProps } = useTypedText(...args);
  function onFocus() {
    fieldProps.onFocus();
    openCell(null);
  }
  return { hasFocus, fieldProps: { ...fieldProps, onFocus } };
}
