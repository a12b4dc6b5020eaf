/*
 * Joins the value header to a digit keypad for cells that do not hold a time. Digits and deletion
 * go through the same `enterValue` action, with 'DEL' standing for the delete key, while the side
 * keys come from the shared actions hook.
 */
import { View } from 'react-native';
import { KeypadGenerator, SPECIAL_KEYS } from '@/common/kit/keypad/KeypadGenerator';
import { KeyboardStyles } from '@/common/kit/keypad/keyboardStyles';
import { useAppDispatch } from '@/core/hooks';
import type { Cell } from '@/logging/cell';
import { enterValue } from '@/logging/saveValue';
import { LoggingKeyboardHeader } from './LoggingKeyboardHeader';
import { useLoggingKeyboardActions } from './useLoggingKeyboardActions';

export function NumericKeyboardLogging({ cell }: { cell: Cell }) {
  const dispatch = useAppDispatch();
  const { keys, onDone, handlers } = useLoggingKeyboardActions(cell);
  // These four are placed at every fourth position of the layout below, which makes them the last
  // column; changing their order in the hook moves them here too.
  const [log, fill, miss, blank] = keys;
  return (
    <View style={KeyboardStyles.keyboardEntryContainer}>
      <LoggingKeyboardHeader cell={cell} dismiss={onDone} />
      <KeypadGenerator
        keyLayout={[1, 2, 3, log, 4, 5, 6, fill, 7, 8, 9, miss, '.', 0, SPECIAL_KEYS.DELETE, blank]}
        enterValue={(key) => dispatch(enterValue(key))}
        deleteValue={() => dispatch(enterValue('DEL'))}
        {...handlers}
      />
    </View>
  );
}
