import { longTitleStyle } from '@/common/kit/screens/RouterOptions';
import { screen } from '@/common/kit/screens/screen';

const NotificationSettings = screen(() => import('./NotificationSettings'), 'NotificationSettings', {
  title: 'SETTINGS',
});

export const notificationScreens = {
  root: {
    // In the same stack as the screens that notifications lead to: on iOS those of another stack would open behind this one.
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
