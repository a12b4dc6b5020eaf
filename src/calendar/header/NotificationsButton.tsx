import { useNavigation } from '@react-navigation/native';
import { use } from 'react';
import type { CalendarNavigation } from '@/calendar/routes';
import { EventTrackingService } from '@/core/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usageEvents';
import { useUserId } from '@/core/useUserId';
import { NotificationCountContext } from '@/notifications/NotificationCountContext';
import { TouchArea } from '@/platform/TouchArea';
import { NotificationsIcon } from './NotificationsIcon';

export function NotificationsButton() {
  const navigation = useNavigation<CalendarNavigation>();
  const userId = useUserId();
  const { notificationUnviewedCount } = use(NotificationCountContext);

  function openNotifications() {
    EventTrackingService.track(SEGMENT_EVENTS.NotificationIconTap.key, { userId });
    navigation.navigate('Notifications');
  }

  return (
    <TouchArea
      aria-label={
        notificationUnviewedCount ? `Notifications, ${notificationUnviewedCount} new` : 'Notifications'
      }
      onPress={openNotifications}
    >
      <NotificationsIcon />
    </TouchArea>
  );
}
