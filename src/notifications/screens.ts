import { SCREEN_WIDTH } from '@/common/kit/look/layout';
import { H1Styles } from '@/common/kit/look/typography';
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
        // The longest of all titles.
        headerTitleStyle: SCREEN_WIDTH < 380 ? { ...H1Styles.text, fontSize: 20 } : H1Styles.text,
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
