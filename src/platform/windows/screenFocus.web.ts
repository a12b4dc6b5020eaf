import type { NavigationContainerRefWithCurrent, ParamListBase } from '@react-navigation/native';
import { moveFocus } from '@/platform/touch/moveFocus.web';
import { isDrawn, keepFocus } from './lostFocus.web';

/** A screen's script may still be on its way. */
const LONGEST_WAIT_MS = 5000;

const isInReach = (element: Element) =>
  isDrawn(element) && element.closest('[inert], [aria-hidden=true]') === null;

const findTitle = () =>
  [...document.querySelectorAll<HTMLElement>('h1, h2, h3, h4, h5, h6, [role=heading]')].find(
    // A header without a title still has an empty heading. The heading of a title that can be edited holds a field.
    (heading) => (heading.textContent !== '' || heading.querySelector('textarea')) && isInReach(heading),
  );

function focusTitle() {
  const title = findTitle();
  if (title) moveFocus({ current: title });
  return title !== undefined;
}

/** Somebody is at a control: a field of the new screen, or the tab that has led to it. */
const isFocusTaken = () => {
  const { activeElement, body } = document;
  return activeElement !== null && activeElement !== body && isInReach(activeElement);
};

/**
 * The focus would stay behind with the screen that has gone: a keyboard would start at the top of the page, and nobody
 * would hear of the new one. Its title gets the focus, and on the way back what had it there before.
 */
export function moveFocusWithScreens(navigation: NavigationContainerRefWithCurrent<ParamListBase>) {
  const getScreen = () => (navigation.isReady() ? navigation.getCurrentRoute()?.key : undefined);
  // Held weakly: an element that has gone would keep all of its screen in memory.
  const leftAt = new Map<string, WeakRef<Element>>();
  let shown: string | undefined;
  let stopWaiting = () => {};
  keepFocus(getScreen);

  addEventListener('focusin', ({ target }) => {
    const screen = getScreen();
    if (screen && target instanceof Element) leftAt.set(screen, new WeakRef(target));
  });

  function enter(screen: string) {
    if (isFocusTaken()) return;
    const before = leftAt.get(screen)?.deref();
    if (before?.isConnected && isInReach(before)) {
      (before as HTMLElement).focus({ preventScroll: true });
      // Meanwhile other content may have pushed it out of sight. The page scrolls to it only for people who use keys: all
      // others find the page as they left it.
      if (before.matches(':focus-visible')) before.scrollIntoView({ block: 'nearest' });
      return;
    }
    if (focusTitle()) return;
    const drawing = new MutationObserver(() => {
      if (isFocusTaken() || focusTitle()) stopWaiting();
    });
    const givingUp = setTimeout(() => stopWaiting(), LONGEST_WAIT_MS);
    stopWaiting = () => {
      drawing.disconnect();
      clearTimeout(givingUp);
    };
    drawing.observe(document.body, { childList: true, subtree: true });
  }

  navigation.addListener('state', () => {
    const screen = getScreen();
    if (!screen || screen === shown) return;
    shown = screen;
    stopWaiting();
    // Fields that want the focus take it when they are drawn.
    const waiting = setTimeout(() => enter(screen), 100);
    stopWaiting = () => clearTimeout(waiting);
  });
}
