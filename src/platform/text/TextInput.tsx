import { TextInput as PlatformTextInput } from 'react-native';
import { useFocusOccupation } from '@/platform/windows/useFocusOccupation';
import { toPlainDigits } from './digits';
import { scaledInField } from './textScale';

export type TextInputProps = React.ComponentProps<typeof PlatformTextInput> & {
  'aria-invalid'?: boolean;
  /** The `id` of a text that says more about the field. */
  'aria-describedby'?: string;
};

const NUMBER_PADS = ['number-pad', 'decimal-pad', 'numeric', 'decimal'];

/**
 * A text field that follows the person's text size, on phones and in the browser. One with a number pad answers digits
 * from 0 to 9, whatever the language of the phone.
 */
export function TextInput(props: TextInputProps) {
  const focusListeners = useFocusOccupation(props);
  const isForNumbers = NUMBER_PADS.includes(props.inputMode ?? props.keyboardType ?? '');
  return (
    <PlatformTextInput
      // The browser's toolkit knows `submitBehavior` by its former name, `blurOnSubmit`, and there Enter breaks the line
      // unless there is a listener for `onSubmitEditing`.
      {...(props.submitBehavior === 'blurAndSubmit' && { blurOnSubmit: true, onSubmitEditing: () => {} })}
      {...(props.submitBehavior === 'submit' && { blurOnSubmit: false })}
      {...props}
      {...(isForNumbers && { onChangeText: (text) => props.onChangeText?.(toPlainDigits(text)) })}
      {...focusListeners}
      style={scaledInField(props.style, props)}
    />
  );
}
