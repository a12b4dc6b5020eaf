import { useEffect, useEffectEvent } from 'react';
import { moveFocus } from '@/platform/touch/moveFocus';

type Target = Parameters<typeof moveFocus>[0];

/** The open keypad: a screen has one at a time. */
let keypad: Element | null = null;

const isInKeypad = (target: EventTarget | null) =>
  target === document.body || (target instanceof Node && keypad?.contains(target) === true);

/** Like the keyboard of a phone, a keypad leaves the focus where it is when a finger or the mouse presses a key. */
const keepFocus = (event: Event) => event.preventDefault();

/** A part of a value that is chosen by a click gets the focus: digits from a keyboard go to the part that has it. */
const focusChosen = ({ target }: Event) =>
  target instanceof Element && target.closest<HTMLElement>('[role=radio]')?.focus();

/** Tab goes round inside the keypad until that closes, so that it leads to nothing that the keypad covers. */
function goRound(event: KeyboardEvent) {
  if (event.key !== 'Tab' || !keypad) return;
  const stops = [...keypad.querySelectorAll<HTMLElement>('[tabindex="0"], select')];
  const [from, to] = event.shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]];
  if (document.activeElement !== from) return;
  event.preventDefault();
  to?.focus();
}

/** A keypad takes the focus to the value that it writes. For the next value, draw that one with another `key`. */
export function useKeypadFocus(value: Target) {
  useEffect(() => {
    const opened = (value.current as unknown as Element | null)?.closest('[role=group]') ?? null;
    keypad = opened;
    moveFocus(value);
    opened?.addEventListener('mousedown', keepFocus);
    opened?.addEventListener('click', focusChosen);
    document.addEventListener('keydown', goRound);
    return () => {
      opened?.removeEventListener('mousedown', keepFocus);
      opened?.removeEventListener('click', focusChosen);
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

/** Controls that "Enter" presses. It would do nothing on an option that is chosen, so there it goes to the keypad. */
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
    // "Enter" counts when it is released. It may close the keypad, and while it is still held down it would press the button
    // that gets the focus back.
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
