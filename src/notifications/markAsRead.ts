import { outdate, serverDataStore } from '@/core/server/serverData';
import { notificationData, setNotificationsAsRead } from './api';

/** Shows notifications as read at once; what the server did not hear of comes back unread. */
export async function markAsRead(ids: number[]) {
  const now = Date.now() / 1000;
  serverDataStore.dispatch(
    notificationData.util.updateQueryData('notifications', undefined, (list) => {
      for (const item of list) if (ids.includes(item.id)) item.timestampRead ??= now;
    }),
  );
  await setNotificationsAsRead(ids);
  outdate('Notifications');
}
