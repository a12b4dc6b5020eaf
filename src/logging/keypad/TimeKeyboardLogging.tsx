/*
 * Offers a keypad for cells that hold a time. The base component turns key presses into a time,
 * each change of which is dispatched in seconds, and the side keys come from the same hook as on
 * the numeric keypad.
 */
import { useState } from 'react';
import { useStore } from 'react-redux';
import type { RootState } from '@/app/store';
import { KeypadGenerator, SPECIAL_KEYS } from '@/common/kit/keypad/KeypadGenerator';
import { TimeKeyboardBase } from '@/common/kit/keypad/TimeKeyboardBase';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { Cell } from '@/logging/cell';
import { updateTimeValue } from '@/logging/saveValue';
import { cellName } from './cellName';
import { useLoggingKeyboardActions } from './useLoggingKeyboardActions';

export function TimeKeyboardLogging({ cell }: { cell: Cell }) {
  const dispatch = useAppDispatch();
  const store = useStore<RootState>();
  const name = useAppSelector(({ training }) => cellName(training, cell));
  // Read from the store once, without subscribing. The typed time flows back into that state, so a
  // live value here would feed the keypad its own output.
  const [startValue] = useState(() => store.getState().loggingInput?.newValue);
  const { keys, onDone, handlers } = useLoggingKeyboardActions(cell);
  // A time has no decimal point, so `blank` also fills the place to the left of the 0.
  const [log, fill, miss, blank] = keys;
  return (
    <TimeKeyboardBase
      name={name}
      newValue={startValue}
      onTimeChange={(seconds) => dispatch(updateTimeValue(seconds))}
      dismiss={onDone}
    >
      {(enterValue, deleteValue) => (
        <KeypadGenerator
          keyLayout={[1, 2, 3, log, 4, 5, 6, fill, 7, 8, 9, miss, blank, 0, SPECIAL_KEYS.DELETE, blank]}
          enterValue={enterValue}
          deleteValue={deleteValue}
          {...handlers}
        />
      )}
    </TimeKeyboardBase>
  );
}
