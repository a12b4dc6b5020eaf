/*
 * Draws the chat's tab icon with its label, and a badge with the number of unviewed messages while
 * another tab is open.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Badge } from '@/common/kit/pictures/Badge';
import { MessagingIcon } from '@/common/kit/pictures/MessagingIcon';
import { useNotificationCounts } from '@/notifications/useNotificationCounts';
import { NavIcon, type TabIconProps } from './NavIcon';
import { NavIconText } from './NavIconText';

/**
 * The badge goes as soon as the tab has the focus, even if the count is not 0 yet.
 */
export function ChatNavIcon({ focused }: TabIconProps) {
  const { messagingNotificationsUnviewedCount } = useNotificationCounts();
  return (
    <NavIcon focused={focused}>
      <MessagingIcon fillColor={COLORS.NAV_ICONS} height={24} />
      <NavIconText text="Chat" focused={focused} />
      {!focused && messagingNotificationsUnviewedCount !== 0 && (
        <View style={styles.badge}>
          <Badge number={messagingNotificationsUnviewedCount} />
        </View>
      )}
    </NavIcon>
  );
}

/**
 * Positioned absolutely, so that icon and label keep their place when the badge comes or goes.
 */
const styles = StyleSheet.create({
  badge: { position: 'absolute', top: 0, right: 2.5 * PADDING_INCREMENT },
});
