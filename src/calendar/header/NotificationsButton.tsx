import { useNavigation } from '@react-navigation/native';
import type { CalendarNavigation } from '@/calendar/routes';
import { EventTrackingService } from '@/core/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usageEvents';
import { useUserId } from '@/core/useUserId';
import { useNotificationCounts } from '@/notifications/useNotificationCounts';
import { TouchArea } from '@/platform/TouchArea';
import { NotificationsIcon } from './NotificationsIcon';

export function NotificationsButton() {
  const navigation = useNavigation<CalendarNavigation>();
  const userId = useUserId();
  const { notificationUnviewedCount } = useNotificationCounts();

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
