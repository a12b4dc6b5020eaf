import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { CalendarNavigation } from '@/calendar/routes';
import { COLORS } from '@/common/kit/look/theme';
import { Badge } from '@/common/kit/pictures/Badge';
import { Icon } from '@/common/kit/pictures/Icon';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useUserId } from '@/core/user/useUserId';
import { useNotificationCounts } from '@/notifications/useNotificationCounts';
import { TouchArea } from '@/platform/touch/TouchArea';

/** A bell with the number of notifications not viewed yet. */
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
      <Icon name="bell-outline" size={24} color={COLORS.NAV_ICONS} />
      {notificationUnviewedCount !== 0 && (
        <View style={styles.badge}>
          <Badge number={notificationUnviewedCount} />
        </View>
      )}
    </TouchArea>
  );
}

const styles = StyleSheet.create({
  badge: { position: 'absolute', top: -10, left: 12 },
});
