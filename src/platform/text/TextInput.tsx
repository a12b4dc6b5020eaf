import { TextInput as PlatformTextInput } from 'react-native';
import { useFocusOccupation } from '@/platform/windows/useFocusOccupation';
import { scaledToPerson } from './textScale';

export type TextInputProps = React.ComponentProps<typeof PlatformTextInput> & {
  'aria-invalid'?: boolean;
  /** The `id` of a text that says more about the field. */
  'aria-describedby'?: string;
};

/** A text field that follows the person's text size, on phones and in the browser. */
export function TextInput(props: TextInputProps) {
  const focusListeners = useFocusOccupation(props);
  return (
    <PlatformTextInput
      // The browser's field knows this by its former name, and breaks the line unless somebody listens.
      {...(props.submitBehavior === 'blurAndSubmit' && { blurOnSubmit: true, onSubmitEditing: () => {} })}
      {...(props.submitBehavior === 'submit' && { blurOnSubmit: false })}
      {...props}
      {...focusListeners}
      style={scaledToPerson(props.style, props)}
    />
  );
}
