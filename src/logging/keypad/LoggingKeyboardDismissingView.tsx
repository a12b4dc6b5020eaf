import { View, type ViewProps } from 'react-native';
import { useAppDispatch } from '@/core/hooks';
import { saveNotes } from '@/logging/editedNotes';
import { saveValue } from '@/logging/saveValue';

/** A tap between the controls ends the typing, of a value or of notes, and keeps what was typed. */
export function LoggingKeyboardDismissingView(props: ViewProps) {
  const dispatch = useAppDispatch();
  return (
    <View
      testID="loggingKeyboardDismissingView"
      {...props}
      onStartShouldSetResponder={() => true}
      onResponderRelease={() => {
        dispatch(saveValue());
        dispatch(saveNotes());
      }}
    />
  );
}
