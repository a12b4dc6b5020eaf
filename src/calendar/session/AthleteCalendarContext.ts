import { createContext } from 'react';

/** Whether the session drawn inside lies on the user's own personal calendar. */
export const AthleteCalendarContext = createContext(false);
