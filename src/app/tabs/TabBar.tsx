/*
 * Draws the app's tab bar from the navigator's state and turns presses into navigation. Each route
 * gets a button that first announces the press and then, unless the tab is open or a listener
 * objected, moves to the route.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { CommonActions } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { COLORS } from '@/common/kit/look/theme';

/** The tab bar: one button a tab, with the icon that the tab's options name. */
export function TabBar({ state, descriptors, navigation }: BottomTabBarProps) {
  // The inset is added to the height and taken off again as padding, so the buttons keep their
  // room: with an inset of 34 the bar is 88 high, and 54 of it is left for them.
  const { bottom } = useSafeAreaInsets();
  return (
    <View role="navigation" style={[styles.bar, { height: 54 + bottom, paddingBottom: bottom }]}>
      <View role="tablist" aria-label="Areas of the app" style={styles.tabs}>
        {state.routes.map((route, index) => {
          const focused = index === state.index;
          // Also after a long press: a busy phone takes a tap for one.
          const openTab = () => {
            // Sent for the open tab too, before the check below, so that its screen can react to a
            // second press, for example by scrolling up.
            const press = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
            if (focused || press.defaultPrevented) return;
            // The target names this navigator's state, so that no nested navigator takes the
            // action.
            navigation.dispatch({ ...CommonActions.navigate(route.name, route.params), target: state.key });
          };
          const Icon = descriptors[route.key].options.tabBarIcon;
          return (
            <Pressable
              key={route.key}
              role="tab"
              aria-selected={focused}
              onPress={openTab}
              style={styles.tab}
            >
              {Icon && <Icon focused={focused} color={COLORS.NAV_ICONS} size={24} />}
            </Pressable>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    backgroundColor: COLORS.BACKGROUND,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: COLORS.LIGHT_GRAY,
  },
  tabs: { flex: 1, flexDirection: 'row' },
  tab: { flex: 1 },
});
