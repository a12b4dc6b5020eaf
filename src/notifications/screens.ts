import { longTitleStyle } from '@/common/kit/screens/RouterOptions';
import { screen } from '@/common/kit/screens/screen';

const NotificationSettings = screen(() => import('./NotificationSettings'), 'NotificationSettings', {
  title: 'SETTINGS',
});

export const notificationScreens = {
  root: {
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
  calendar: {
    Notifications: screen(() => import('./Notifications'), 'Notifications', {
      presentation: 'modal',
      title: 'NOTIFICATIONS',
    }),
  },
  account: { NotificationSettings },
};
