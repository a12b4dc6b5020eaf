/*
 * Holds the icons that the tab bar shows, each a picture and a label inside TabIcon. The bar gives
 * them the focus, which they pass on to the frame and the label. Some also read counts, the role
 * or the profile picture through hooks, so they redraw by themselves when these change. The chat's
 * icon does more than draw: it asks for the conversations when messages come in.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Person } from '@/common/kit/art/Person';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Badge } from '@/common/kit/pictures/Badge';
import { CalendarSvg } from '@/common/kit/pictures/CalendarSvg';
import { MessagingIcon } from '@/common/kit/pictures/MessagingIcon';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { useIsCoach } from '@/core/user/useIsCoach';
import { useProfileImageUrl } from '@/core/user/useProfileImageUrl';
import { askForStreams } from '@/messaging/api';
import { useNotificationCounts } from '@/notifications/useNotificationCounts';
import { TabIcon, type TabIconProps, TabLabel } from './TabIcon';

/**
 * Shown at 26 points from a drawing of 24 units, so slightly larger than the path's own measures.
 */
export function HomeTabIcon({ focused }: TabIconProps) {
  return (
    <TabIcon focused={focused}>
      <Svg width={26} height={26} viewBox="0 0 24 24" fill={COLORS.NAV_ICONS}>
        <Path d="M12 2.6 2.2 11l1.3 1.5L5 11.2V21h14v-9.8l1.5 1.3 1.3-1.5L12 2.6Zm0 2.6 5 4.3V19H7V9.5l5-4.3ZM10 13h4v6h-4v-6Z" />
      </Svg>
      <TabLabel text="Home" focused={focused} />
    </TabIcon>
  );
}

/**
 * The dot tells an athlete that something is unviewed, but not how much, and a coach never sees it
 * here. It shares a row with the label, so the label moves aside a little when it appears.
 */
export function CalendarTabIcon({ focused }: TabIconProps) {
  const isCoach = useIsCoach();
  const { notificationUnviewedCount } = useNotificationCounts();
  return (
    <TabIcon focused={focused}>
      <CalendarSvg />
      <View style={Layout.rowJustifiedCentered}>
        {!isCoach && notificationUnviewedCount !== 0 && (
          <View role="img" aria-label="New notifications" style={styles.dot} />
        )}
        <TabLabel text="Training" focused={focused} />
      </View>
    </TabIcon>
  );
}

/**
 * The path is filled in one colour. The pages are left open by inner outlines within the same
 * path, so a change to one part can fill them.
 */
export function LibraryTabIcon({ focused }: TabIconProps) {
  return (
    <TabIcon focused={focused}>
      <Svg width={24} height={24} viewBox="0 0 24 24" fill={COLORS.NAV_ICONS}>
        <Path d="M2 5c3.2-1.3 6.9-1.2 10 .8 1-.7 2-1.1 3-1.4V3h5v1.4l2 .6v14.5c-3.3-1.2-6.9-1-10 1-3.1-2-6.7-2.2-10-1V5Zm2 1.4v10.5c2.4-.5 4.8-.2 7 .8V7.5c-2.1-1.2-4.6-1.6-7-1.1Zm9 1.1v10.2c2.2-1 4.6-1.3 7-.8V6.4V11l-2.5-1.7L15 11V6.5c-.7.2-1.4.6-2 1Z" />
      </Svg>
      <TabLabel text="Library" focused={focused} />
    </TabIcon>
  );
}

/**
 * The bar draws this icon whichever tab is open, so the effect below also works before the chat
 * has been visited.
 */
export function ChatTabIcon({ focused }: TabIconProps) {
  const { messagingNotificationsUnviewedCount } = useNotificationCounts();
  // Runs at the first render and whenever the count changes. Going from 2 to 3 asks again, going
  // back to 0 asks for nothing. The focus plays no part, so it also asks while the chat is open.
  useEffect(() => {
    // Whoever opens the chat because of the badge finds the new message on top: the list keeps its order while it is read.
    if (messagingNotificationsUnviewedCount > 0) askForStreams();
  }, [messagingNotificationsUnviewedCount]);
  // The badge comes last, so that it lies over the icon, and is left out while the chat is open.
  return (
    <TabIcon focused={focused}>
      <MessagingIcon fillColor={COLORS.NAV_ICONS} height={24} />
      <TabLabel text="Chat" focused={focused} />
      {!focused && messagingNotificationsUnviewedCount !== 0 && (
        <View style={styles.badge}>
          <Badge number={messagingNotificationsUnviewedCount} />
        </View>
      )}
    </TabIcon>
  );
}

/**
 * Size and viewBox are both 24, so the path is drawn at its own measures.
 */
export function HistoryTabIcon({ focused }: TabIconProps) {
  return (
    <TabIcon focused={focused}>
      <Svg width={24} height={24} viewBox="0 0 24 24" fill={COLORS.NAV_ICONS}>
        <Path d="m20.6 10.3 1.4-1.4-1.4-1.4 1.4-1.4-1.4-1.4-1 1-1.2-1.3 1-1L18 2l-1.4 1.4L15.1 2l-3.5 3.6 1.4 1.4L7 13l-1.4-1.4L2 15.1l1.4 1.5L2 18l1.4 1.4 1-1 1.2 1.2-1 1L6 22l1.4-1.4L8.9 22l3.5-3.6-1.4-1.4 6-6 1.4 1.4 3.6-3.5-1.4-1.4Z" />
      </Svg>
      <TabLabel text="History" focused={focused} />
    </TabIcon>
  );
}

/**
 * Without a picture's address the drawn person stands in, at 26 points against the picture's 28.
 * It gets no ring when focused.
 */
export function ProfileTabIcon({ focused }: TabIconProps) {
  const url = useProfileImageUrl();
  return (
    <TabIcon focused={focused}>
      {url ? (
        <RemoteImage url={url} style={[styles.picture, focused && styles.focused]} />
      ) : (
        <Person size={26} />
      )}
      <TabLabel text="Me" focused={focused} />
    </TabIcon>
  );
}

/**
 * The badge is taken out of the column's flow, so it doesn't push icon or label. The dot and the
 * picture are circles because their radius is half their width, and the focus ring is drawn inside
 * the picture's 28 points.
 */
const styles = StyleSheet.create({
  dot: { width: 6, height: 6, borderRadius: 3, margin: 2, backgroundColor: COLORS.BLUE },
  badge: { position: 'absolute', top: 0, right: 2.5 * PADDING_INCREMENT },
  picture: { width: 28, height: 28, borderRadius: 14 },
  focused: { borderWidth: 1.5, borderColor: COLORS.BLACK },
});
