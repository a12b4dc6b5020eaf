import { createContext } from 'react';

type LoggingScrollView = {
  /** Brings what was touched at this height of the screen into view, clear of the keypad. */
  scrollToCell: (pageY: number) => void;
  /** At once: what follows a row that comes or goes stays in its place. */
  scrollBy: (distance: number) => void;
};

/** Of the block's page; elsewhere nothing scrolls. */
export const LoggingScrollViewContext = createContext<LoggingScrollView>({
  scrollToCell: () => {},
  scrollBy: () => {},
});
