import { createContext } from 'react';

/** The id of the program workout that is shown or edited inside; none for a library template. */
export const ProgramWorkoutContext = createContext<number | undefined>(undefined);
