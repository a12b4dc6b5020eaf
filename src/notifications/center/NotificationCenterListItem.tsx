/*
 * Draws one notification as a pressable row with avatar, title, preview, age and an unread dot.
 * The press goes to useNotificationRouter, whose busy flag comes back to swap the chevron for a
 * spinner while the target is looked up. The row keeps no state of its own.
 */
import { memo } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { dot } from '@/common/kit/look/dot';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAge } from '@/messaging/age';
import { MessagePreview } from '@/messaging/hub/MessagePreview';
import type { NotificationItem } from '../api';
import { useNotificationRouter } from './useNotificationRouter';

type NotificationCenterListItemProps = {
  notification: NotificationItem;
  /**
   * Handed on to the router, which calls it for a notification that leads to the needsProgramming
   * target. Without it, such a press opens nothing.
   */
  showNeedsProgramming?: () => void;
};

/**
 * With memo, a row is drawn again from above only if a prop changes identity. A parent that passes
 * a new showNeedsProgramming function on each render would redraw every row.
 */
export const NotificationCenterListItem = memo(function NotificationCenterListItem({
  notification,
  showNeedsProgramming,
}: NotificationCenterListItemProps) {
  // A notification that is not routable has no chevron but still takes the press, which marks it
  // as read.
  const { isRouting, isNotificationRoutable, notificationPressed } = useNotificationRouter(
    notification,
    showNeedsProgramming,
  );
  const { timestampRead, notificationEvent } = notification;
  const { title, body, actor, timestampCreated } = notificationEvent;
  const age = useAge(timestampCreated);
  return (
    <Pressable
      role="button"
      aria-busy={isRouting}
      onPress={notificationPressed}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Avatar url={actor.imageProfile} />
      <View style={styles.texts}>
        <Paragraph numberOfLines={2} maxFontSizeMultiplier={2} style={styles.title}>
          {title}
        </Paragraph>
        <MessagePreview text={body} />
        <Paragraph maxFontSizeMultiplier={2} style={styles.age}>
          {age}
        </Paragraph>
      </View>
      <View style={styles.end}>
        {isRouting ? (
          <ActivityIndicator color={COLORS.GRAY} />
        ) : (
          isNotificationRoutable && <Icon name="chevron-right" size={24} color={COLORS.GRAY} />
        )}
      </View>
      {!timestampRead && <View role="img" aria-label="Unread" style={styles.unread} />}
    </Pressable>
  );
});

/**
 * Used twice, for the dot and for the left padding that makes room for it. With a padding
 * increment of p, the dot starts at p and the content at 2p + 8, which leaves p between them. Read
 * rows keep the same padding, so avatars line up.
 */
const MARK = 8;

/**
 * The end column is as wide as the chevron, 24, so the texts keep their width whether a chevron, a
 * spinner or nothing stands there.
 */
const styles = StyleSheet.create({
  row: {
    ...Layout.rowRowJustifiedLeft,
    gap: PADDING_INCREMENT,
    minHeight: 72,
    paddingLeft: 2 * PADDING_INCREMENT + MARK,
    paddingRight: PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT,
  },
  pressed: { opacity: 0.6 },
  // The mark is seen first, on the left, but a screen reader says it last, after the notification.
  unread: { ...dot(MARK, COLORS.BLUE), position: 'absolute', left: PADDING_INCREMENT },
  texts: { flex: 1 },
  title: { fontSize: 14, fontWeight: 'bold' },
  age: { fontSize: 12, color: QUIET_TEXT_COLOR },
  end: { width: 24 },
});
