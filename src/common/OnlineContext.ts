import { createContext } from 'react';

/** Whether the device is online. Without a provider above, it counts as online. */
export const OnlineContext = createContext({ online: true });
