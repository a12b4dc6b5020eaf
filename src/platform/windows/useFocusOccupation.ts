import { useEffect, useRef } from 'react';
import { occupy } from './occupation';

type FocusListeners<Event> = { onFocus?: (event: Event) => void; onBlur?: (event: Event) => void };

/** For a field: nothing opens by itself while it has the focus. */
export function useFocusOccupation<Event>({ onFocus, onBlur }: FocusListeners<Event>) {
  const end = useRef<() => void>(undefined);
  // A field that is removed while it has the focus does not report that it has lost it.
  useEffect(() => () => end.current?.(), []);
  return {
    onFocus(event: Event) {
      end.current?.();
      end.current = occupy();
      onFocus?.(event);
    },
    onBlur(event: Event) {
      end.current?.();
      onBlur?.(event);
    },
  };
}
