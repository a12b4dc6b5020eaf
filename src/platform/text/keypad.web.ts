import { useEffect, useEffectEvent } from 'react';
import { moveFocus } from '@/platform/touch/moveFocus';

type Target = Parameters<typeof moveFocus>[0];

/** The open one: a screen has one at a time. */
let keypad: Element | null = null;

const isInKeypad = (target: EventTarget | null) =>
  target === document.body || (target instanceof Node && keypad?.contains(target) === true);

/** Like the keyboard of a phone, it leaves the focus where it is when a finger or the mouse presses it. */
const keepFocus = (event: Event) => event.preventDefault();

/** What it covers is not reached by Tab: that goes round inside, until the keypad closes. */
function goRound(event: KeyboardEvent) {
  if (event.key !== 'Tab' || !keypad) return;
  const stops = [...keypad.querySelectorAll<HTMLElement>('[tabindex="0"], select')];
  const [from, to] = event.shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]];
  if (document.activeElement !== from) return;
  event.preventDefault();
  to?.focus();
}

/** A keypad takes the focus to the value that it writes. For another value, draw that with another `key`. */
export function useKeypadFocus(value: Target) {
  useEffect(() => {
    const opened = (value.current as unknown as Element | null)?.closest('[role=group]') ?? null;
    keypad = opened;
    moveFocus(value);
    opened?.addEventListener('mousedown', keepFocus);
    document.addEventListener('keydown', goRound);
    return () => {
      opened?.removeEventListener('mousedown', keepFocus);
      document.removeEventListener('keydown', goRound);
      if (keypad === opened) keypad = null;
    };
  }, [value]);
}

/** What has opened a keypad gets the focus back when that closes, unless the person has gone on elsewhere. */
export function useFocusReturn(opener: Target, isOpen: boolean) {
  useEffect(() => {
    if (!isOpen) return;
    return () => {
      const { activeElement, body } = document;
      if (!activeElement || activeElement === body) moveFocus(opener);
    };
  }, [opener, isOpen]);
}

/** What is chosen already has no other use for it. */
const PRESSED_BY_ENTER = '[role=button], [role=switch], [role=radio][aria-checked=false]';

/** The keys of a real keyboard, while the focus is in the keypad. "Enter" on one of its own controls presses that. */
export function useKeypadKeys(press: (key: string) => void) {
  const pressNow = useEffectEvent(press);
  useEffect(() => {
    let isEnterDown = false;
    function pressDown(event: KeyboardEvent) {
      const { key, target, ctrlKey, metaKey, altKey } = event;
      isEnterDown = false;
      if (ctrlKey || metaKey || altKey || !isInKeypad(target)) return;
      if (key !== 'Enter') return pressNow(key);
      if (target instanceof Element && target.closest(PRESSED_BY_ENTER)) return;
      isEnterDown = true;
      event.stopPropagation();
    }
    // Only now: what gets the focus back would take the rest of a held key for another press.
    function release({ key }: KeyboardEvent) {
      if (key === 'Enter' && isEnterDown) pressNow(key);
      isEnterDown = false;
    }
    document.addEventListener('keydown', pressDown, true);
    document.addEventListener('keyup', release, true);
    return () => {
      document.removeEventListener('keydown', pressDown, true);
      document.removeEventListener('keyup', release, true);
    };
  }, []);
}

/** Whether a screen reader tells by itself how a value changes: not while it is on the keys. */
export const isHeard = ({ current }: Target) =>
  (current as Element | null)?.contains(document.activeElement) ?? false;
