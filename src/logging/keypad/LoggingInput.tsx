import { useEffect } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { readCell } from '@/logging/cell';
import { saveValue } from '@/logging/saveValue';
import { KeyboardStyles } from './keyboardStyles';
import { NumericKeyboardLogging } from './NumericKeyboardLogging';
import { TimeKeyboardLogging } from './TimeKeyboardLogging';

/** The keypad of the edited cell, over the bottom of the screen; nothing while there is none. */
export function LoggingInput() {
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const cell = useAppSelector(({ editedCell }) => editedCell);
  const kind = useAppSelector(
    ({ editedCell, training }) => editedCell && readCell(training, editedCell)?.kind,
  );
  // However the screen is left.
  useEffect(() => () => void dispatch(saveValue()), [dispatch]);
  if (!cell || !kind) return null;
  return (
    <View
      style={[
        KeyboardStyles.keyboardContainer,
        { paddingBottom: KeyboardStyles.keyboardContainer.padding + bottom },
      ]}
    >
      {kind === 'time' ? (
        // Another cell starts from its own time.
        <TimeKeyboardLogging key={JSON.stringify(cell)} cell={cell} />
      ) : (
        <NumericKeyboardLogging cell={cell} />
      )}
    </View>
  );
}
