/*
 * Lists the messaging screens in two groups, root and chat, each with a function that imports its
 * module when called, a name and the options of its header.
 */
import { RouterOptions } from '@/common/kit/screens/RouterOptions';
import { screen } from '@/common/kit/screens/screen';

export const messagingScreens = {
  root: {
    TeamChannel: screen(() => import('./TeamChannel'), 'TeamChannel', { headerShown: false }),
    DirectMessage: screen(() => import('./DirectMessage'), 'DirectMessage', { headerShown: false }),
    SessionMessage: screen(() => import('./SessionMessages'), 'SessionMessages', { headerShown: false }),
  },
  chat: {
    Chat: screen(() => import('./Chat'), 'Chat', { ...RouterOptions.largeHeader, title: 'CHAT' }),
  },
};
