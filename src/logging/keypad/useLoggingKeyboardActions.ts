/*
 * Supplies the side keys and their handlers to both the numeric and the time keypad, choosing them
 * by whether the cell is a score or a set.
 */
import { SPECIAL_KEYS } from '@/common/kit/keypad/KeypadGenerator';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import type { Cell } from '@/logging/cell';
import { saveValue, selectIsRx, toggleMade, toggleRx } from '@/logging/saveValue';

/** What the keys beside the digits do. */
export function useLoggingKeyboardActions(cell: Cell) {
  const dispatch = useAppDispatch();
  // Only an explicit false means missed; null or a missing flag shows as made.
  const isMade = useAppSelector(({ loggingInput }) => loggingInput?.made !== false);
  const isRx = useAppSelector(selectIsRx);
  // Returns a handler instead of saving at once, so it can be called while rendering. The options
  // differ by button: 'Done' passes none, 'Log' marks the set and accepts a zero, 'Autofill' fills
  // down.
  const save = (button: string, how?: Parameters<typeof saveValue>[0]) => () => {
    dispatch(saveValue(how));
    EventTrackingService.track('LoggingView-Keyboard-ButtonPressed', { button });
  };
  const isScore = 'blockId' in cell;
  return {
    /** The last column. Only a score can be scaled, only a set missed. */
    keys: [
      SPECIAL_KEYS.LOG,
      isScore ? SPECIAL_KEYS.RX : SPECIAL_KEYS.AUTOFILL,
      isScore ? SPECIAL_KEYS.BLANK : SPECIAL_KEYS.MISS,
      SPECIAL_KEYS.BLANK,
    ] as const,
    onDone: save('Done'),
    handlers: {
      onLog: save('Log', { marksSet: true, takesZero: true }),
      onAutofill: save('Autofill', { fillsDown: true }),
      isMade,
      toggleMadeAndMissed: () => dispatch(toggleMade()),
      isRx,
      toggleRxAndScaled: () => dispatch(toggleRx()),
    },
  };
}
