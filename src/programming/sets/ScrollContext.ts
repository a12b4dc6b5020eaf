import { createContext } from 'react';

/** The height of a set's row in the table, with the room below it. */
export const SET_ROW_HEIGHT = 53;

/** Lets the tables of sets scroll the editor that they are in. */
export const ScrollContext = createContext({
  /** Brings what was touched at this height of the window above the keypad. */
  scrollToPosition: (_pageY: number) => {},
  scrollBy: (_distance: number) => {},
});
