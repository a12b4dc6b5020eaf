import type {
  NavigationContainerRefWithCurrent,
  NavigationState,
  ParamListBase,
  PartialState,
} from '@react-navigation/native';

type State = NavigationState | PartialState<NavigationState>;

/** The screens and tabs behind the present one, in every stack. */
const countBehind = ({ history, routes }: State): number =>
  routes.reduce(
    (count, { state }) => count + (state ? countBehind(state) : 0),
    (history ?? routes).length - 1,
  );

/** How to close what is open over a screen and is no modal, such as a keypad; the latest last. */
const closers: (() => void)[] = [];
let addEntries = () => {};

export function closeOnBack(close: () => void) {
  closers.push(close);
  addEntries();
  return () => {
    closers.splice(closers.indexOf(close), 1);
  };
}

const hasOpenModal = () => document.querySelector('[role=dialog][aria-modal=true]') !== null;

/**
 * The browser's Back button does what a phone's does: it closes the open modal or menu, else goes back a screen, and
 * leaves the app from the first one.
 *
 * For this the browser's history has an entry for each step back. They are added while the person moves on,
 * never on the way back: browsers pass over entries that nobody's tap or key led to. Steps taken back in the
 * app leave entries over, which the last press passes at once.
 */
export function followBackButton(navigation: NavigationContainerRefWithCurrent<ParamListBase>) {
  let position: number = history.state ?? 0;

  addEntries = () => {
    const screens = navigation.isReady() && navigation.getRootState();
    const steps = (screens ? countBehind(screens) : 0) + closers.length + Number(hasOpenModal());
    while (position < steps) history.pushState(++position, '');
  };
  navigation.addListener('state', addEntries);
  // A modal takes its role when it has opened.
  new MutationObserver(addEntries).observe(document, { subtree: true, attributeFilter: ['role'] });

  // Escape closes what has opened last, as the Back button does. Modals listen for the key themselves.
  addEventListener('keyup', ({ key }) => {
    if (key === 'Escape' && !hasOpenModal()) closers.at(-1)?.();
  });

  addEventListener('popstate', ({ state }) => {
    const isBack = (state ?? 0) < position;
    position = state ?? 0;
    if (!isBack) return;
    // Modals of the web toolkit close by this key.
    if (hasOpenModal()) document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
    else if (closers.length > 0) closers.at(-1)?.();
    else if (navigation.canGoBack()) navigation.goBack();
    else history.back();
  });
}
