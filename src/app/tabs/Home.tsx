/*
 * Shows the signed-in user's tabs under a custom tab bar. The role picks one of two lists of
 * names, and each name then finds its screen in tabs and its icon in ICONS. Every tab's content is
 * wrapped so that it is inert while another tab is open. Without a user nothing is drawn.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useIsFocused } from '@react-navigation/native';
import type { ComponentType, ReactElement } from 'react';
import { View } from 'react-native';
import { StatusBar } from '@/app/frame/StatusBar';
import { tabs } from '@/app/screens';
import { useScreensAhead } from '@/app/screensAhead';
import { Layout } from '@/common/kit/look/layout';
import { useIsCoach } from '@/core/user/useIsCoach';
import { useUserId } from '@/core/user/useUserId';
import { InertView } from '@/platform/windows/InertView';
import { TabBar } from './TabBar';
import {
  CalendarTabIcon,
  ChatTabIcon,
  HistoryTabIcon,
  HomeTabIcon,
  LibraryTabIcon,
  ProfileTabIcon,
} from './TabIcons';

const Tab = createBottomTabNavigator();

/**
 * Needs an entry for every name in the two lists below, as the icon is looked up by it.
 */
const ICONS = {
  ActivityNav: HomeTabIcon,
  CalendarNav: CalendarTabIcon,
  HistoryNav: HistoryTabIcon,
  ChatNav: ChatTabIcon,
  LibraryNav: LibraryTabIcon,
  AccountNav: ProfileTabIcon,
};

/**
 * The order here is the order in the bar, and the first name is the tab that opens at the start:
 * ActivityNav for a coach, CalendarNav for an athlete.
 */
const OF_COACH = ['ActivityNav', 'CalendarNav', 'ChatNav', 'LibraryNav', 'AccountNav'] as const;
const OF_ATHLETE = ['CalendarNav', 'HistoryNav', 'ChatNav', 'LibraryNav', 'AccountNav'] as const;

export function Home() {
  const userId = useUserId();
  const shown = useIsCoach() ? OF_COACH : OF_ATHLETE;
  // Stands before the early return because React needs the same hooks in the same order at every
  // render. Without a user it is told false.
  useScreensAhead(Boolean(userId));
  // Without a user nobody counts as a coach: a coach who signs out would see the athletes' tabs for a moment.
  if (!userId) return null;
  // With "history", going back leads to the tab visited before, not to the first one.
  return (
    <View style={Layout.fullArea}>
      <StatusBar />
      <Tab.Navigator
        tabBar={(props) => <TabBar {...props} />}
        backBehavior="history"
        screenOptions={{ headerShown: false }}
        screenLayout={({ children }) => <TabWindow>{children}</TabWindow>}
      >
        {shown.map((name) => (
          <Tab.Screen
            key={name}
            name={name}
            component={tabs[name].component as ComponentType}
            options={{ tabBarIcon: ICONS[name] }}
          />
        ))}
      </Tab.Navigator>
    </View>
  );
}

/** A browser keeps the other tabs drawn behind the open one, where a keyboard would still come upon them. */
const TabWindow = ({ children }: { children: ReactElement }) => (
  <InertView isInert={!useIsFocused()} style={Layout.fullArea}>
    {children}
  </InertView>
);
