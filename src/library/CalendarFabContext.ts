import { createContext } from 'react';

/** Whether the library was opened from the calendar's round button: what is added there is then shown there. */
export const CalendarFabContext = createContext(false);
