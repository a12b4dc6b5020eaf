import { createContext } from 'react';

/** Brings what was touched at this height of the screen into view, clear of the keypad. */
type LoggingScrollView = { scrollToCell: (pageY: number) => void };

/** Of the block's page; elsewhere nothing scrolls. */
export const LoggingScrollViewContext = createContext<LoggingScrollView>({ scrollToCell: () => {} });
