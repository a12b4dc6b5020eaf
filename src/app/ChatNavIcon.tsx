/*
 * Draws the chat tab's icon and text, with a badge for the unviewed messages. The count comes from
 * NotificationCountContext, so the icon renders again when that context changes. The badge shows
 * while another tab has the focus and the count isn't 0; on the chat tab itself it is left out.
 */
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { Badge } from '@/calendar/Badge';
import { PADDING_INCREMENT } from '@/common/layout';
import { MessagingIcon } from '@/common/MessagingIcon';
import { COLORS } from '@/common/theme';
import { NotificationCountContext } from '@/notifications/NotificationCountContext';
import { NavIcon, type TabIconProps } from './NavIcon';
import { NavIconText } from './NavIconText';

export function ChatNavIcon({ focused }: TabIconProps) {
  const { messagingNotificationsUnviewedCount } = use(NotificationCountContext);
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
 * Taken out of the layout, so the icon and its text don't shift when the badge comes or goes.
 */
const styles = StyleSheet.create({
  badge: { position: 'absolute', top: 0, right: 2.5 * PADDING_INCREMENT },
});
