import { createContext } from 'react';

/** The id of the workout that is shown or edited inside. */
export const WorkoutContext = createContext<number | undefined>(undefined);
