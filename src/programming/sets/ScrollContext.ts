import { createContext } from 'react';

/** Of a set in the table, with the room below it. */
export const SET_ROW_HEIGHT = 53;

/** How the set tables move what they stand in. */
export const ScrollContext = createContext({
  /** Brings what was touched at this height of the window above the keypad. */
  scrollToPosition: (_pageY: number) => {},
  scrollBy: (_distance: number) => {},
});
