import { createContext } from 'react';

type LoggingScrollView = {
  /** Brings what was touched at this height of the screen into view, clear of the keypad. */
  scrollToCell: (pageY: number) => void;
  /** Scrolls at once, by the height of an added or removed set: what is below it stays in its place on the screen. */
  scrollBy: (distance: number) => void;
};

/** For tables of sets, to move the page that they are on. Without a page that provides it, nothing scrolls. */
export const LoggingScrollViewContext = createContext<LoggingScrollView>({
  scrollToCell: () => {},
  scrollBy: () => {},
});
