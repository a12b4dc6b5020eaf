import { screen } from '@/common/kit/screens/screen';

export const notificationScreens = {
  root: {
    PushNotificationRouter: screen(() => import('./PushNotificationRouter'), 'PushNotificationRouter', {
      headerShown: false,
    }),
  },
  calendar: {
    Notifications: screen(() => import('./Notifications'), 'Notifications', {
      presentation: 'modal',
      headerShown: false,
    }),
  },
  account: {
    NotificationSettings: screen(() => import('./NotificationSettings'), 'NotificationSettings', {
      title: 'SETTINGS',
    }),
  },
};
