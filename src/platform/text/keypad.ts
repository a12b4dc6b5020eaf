import { useEffect } from 'react';
import type { HostInstance } from 'react-native';
import { moveFocus } from '@/platform/touch/moveFocus';

type Target = React.RefObject<HostInstance | null>;

/** A keypad takes the focus to the value that it writes. For the next value, draw that one with another `key`. */
export function useKeypadFocus(value: Target) {
  useEffect(() => moveFocus(value), [value]);
}

/** What has opened a keypad gets the focus back when that closes. */
export function useFocusReturn(opener: Target, isOpen: boolean) {
  useEffect(() => (isOpen ? () => moveFocus(opener) : undefined), [opener, isOpen]);
}

/** The keys of a real keyboard, which phones leave to their fields. */
export function useKeypadKeys(_press: (key: string) => void) {}

/** Whether a screen reader tells by itself how a value changes: not while it is on the keys. */
export const isHeard = (_value: Target) => false;
