/*
 * Draws the calendar's tab icon with its label, and a dot beside the label when an athlete has
 * unviewed notifications.
 */
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { CalendarSvg } from '@/common/kit/pictures/CalendarSvg';
import { useIsCoach } from '@/core/useIsCoach';
import { useNotificationCounts } from '@/notifications/useNotificationCounts';
import { NavIcon, type TabIconProps } from './NavIcon';
import { NavIconText } from './NavIconText';

/**
 * Coaches get no dot, whatever the count is. The count is compared with 0 because a bare 0 left by
 * && would be rendered as text outside a text element, which React Native refuses.
 */
export function CalendarNavItem({ focused }: TabIconProps) {
  const isCoach = useIsCoach();
  const { notificationUnviewedCount } = useNotificationCounts();
  return (
    <NavIcon focused={focused}>
      <CalendarSvg />
      <View style={Layout.rowJustifiedCentered}>
        {!isCoach && notificationUnviewedCount !== 0 && (
          <View role="img" aria-label="New notifications" style={styles.dot} />
        )}
        <NavIconText text="Training" focused={focused} />
      </View>
    </NavIcon>
  );
}

/**
 * A radius of 3, half of the 6 wide square, makes it a circle.
 */
const styles = StyleSheet.create({
  dot: { width: 6, height: 6, borderRadius: 3, margin: 2, backgroundColor: COLORS.BLUE },
});
