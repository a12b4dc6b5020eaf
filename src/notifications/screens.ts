import { longTitleStyle } from '@/common/kit/screens/RouterOptions';
import { screen } from '@/common/kit/screens/screen';

const NotificationSettings = screen(() => import('./NotificationSettings'), 'NotificationSettings', {
  title: 'SETTINGS',
});

export const notificationScreens = {
  root: {
    // Where its notifications lead to belongs to this stack, too: a screen of another one would open behind it on iOS.
    Notifications: screen(() => import('./Notifications'), 'Notifications', {
      presentation: 'modal',
      title: 'NOTIFICATIONS',
    }),
    PushNotificationRouter: screen(() => import('./PushNotificationRouter'), 'PushNotificationRouter', {
      headerShown: false,
    }),
    NotificationSettings: {
      ...NotificationSettings,
      options: {
        presentation: 'modal',
        title: 'NOTIFICATION SETTINGS',
        headerTitleStyle: longTitleStyle,
      } as const,
    },
    NotificationRoutingError: screen(() => import('./NotificationRoutingError'), 'NotificationRoutingError', {
      title: 'NOTIFICATIONS',
    }),
  },
  account: { NotificationSettings },
};
