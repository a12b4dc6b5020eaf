/*
 * Wraps content in a view that saves a typed value or notes when an otherwise unclaimed tap ends
 * on it. The handlers come after the spread props, so callers cannot replace them by accident.
 */
import { View, type ViewProps } from 'react-native';
import type { AppDispatch, RootState } from '@/app/store';
import { useAppDispatch } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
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
      onResponderRelease={() => dispatch(endTyping())}
    />
  );
}

const endTyping = () => (dispatch: AppDispatch, getState: () => RootState) => {
  const { editedCell, editedNotes } = getState();
  // Without this check, every tap on empty space would be tracked as a dismissed keyboard, even
  // with nothing open.
  if (!editedCell && !editedNotes) return;
  EventTrackingService.track('LoggingView-Keyboard-ButtonPressed', { button: 'Keyboard Dismissed' });
  dispatch(saveValue());
  dispatch(saveNotes());
};
