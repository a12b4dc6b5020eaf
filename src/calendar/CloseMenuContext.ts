import { createContext } from 'react';

/** Closes the menu of the floating action button around it. */
export const CloseMenuContext = createContext(() => {});
