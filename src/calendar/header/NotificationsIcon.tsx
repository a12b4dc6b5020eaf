import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Badge } from '@/common/kit/pictures/Badge';
import { Icon } from '@/common/kit/pictures/Icon';
import { useNotificationCounts } from '@/notifications/useNotificationCounts';

/** A bell with the number of notifications not viewed yet. */
export function NotificationsIcon({ focused = false }: { focused?: boolean }) {
  const { notificationUnviewedCount } = useNotificationCounts();
  return (
    <View>
      <Icon name="bell-outline" size={24} color={COLORS.NAV_ICONS} />
      {!focused && notificationUnviewedCount !== 0 && (
        <View style={styles.badge}>
          <Badge number={notificationUnviewedCount} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { position: 'absolute', top: -10, left: 12 },
});
