import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Keypad } from '@/common/kit/keypad/Keypad';
import { useKeypadSize } from '@/common/kit/keypad/keyboardStyles';
import { useOnLeavingScreen } from '@/common/useOnLeavingScreen';
import { DOUBLE_TAP_MS } from '@/common/useSingleTap';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { readCell } from '@/logging/cell';
import { closeCell } from '@/logging/editedCell';
import { saveValue } from '@/logging/saveValue';
import { closeOnBack } from '@/platform/windows/backButton';
import { useOccupation } from '@/platform/windows/occupation';
import { NumericKeyboardLogging } from './NumericKeyboardLogging';
import { TimeKeyboardLogging } from './TimeKeyboardLogging';

/** The keypad of the edited cell, over the bottom of the screen that the cell is on; nothing while there is none. */
export function LoggingInput() {
  const dispatch = useAppDispatch();
  const cell = useAppSelector(({ editedCell }) => editedCell);
  const kind = useAppSelector(
    ({ editedCell, training }) => editedCell && readCell(training, editedCell)?.kind,
  );
  useOnLeavingScreen(() => dispatch(saveValue()));
  // Several screens have this keypad, and those in the background stay drawn: only the one in front shows it.
  const isInFront = useIsFocused();
  const isOpen = isInFront && cell !== null && Boolean(kind);
  useOccupation(isOpen);
  useEffect(() => (isOpen ? closeOnBack(() => dispatch(saveValue())) : undefined), [dispatch, isOpen]);
  // Somebody else has deleted the exercise or block that was being typed in.
  const isLost = cell !== null && !kind;
  useEffect(() => {
    if (isLost) dispatch(closeCell());
  }, [dispatch, isLost]);
  const isJustClosed = useJustClosed(isOpen);
  const { height } = useKeypadSize();
  if (!isOpen) {
    return (
      isJustClosed && <View onStartShouldSetResponder={() => true} style={[styles.shield, { height }]} />
    );
  }
  return (
    <Keypad>
      {kind === 'time' ? (
        // The `key` makes a new keypad for each cell, which starts from the time of that cell.
        <TimeKeyboardLogging key={JSON.stringify(cell)} cell={cell} />
      ) : (
        <NumericKeyboardLogging cell={cell} />
      )}
    </Keypad>
  );
}

/** Two quick taps on "Log" mean one: the second tap must not tick off a set that has come into view there. */
function useJustClosed(isOpen: boolean) {
  const [wasOpen, setWasOpen] = useState(false);
  useEffect(() => {
    if (isOpen) {
      setWasOpen(true);
      return;
    }
    const timer = setTimeout(() => setWasOpen(false), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [isOpen]);
  return wasOpen && !isOpen;
}

const styles = StyleSheet.create({
  shield: { position: 'absolute', right: 0, bottom: 0, left: 0, zIndex: 200 },
});
