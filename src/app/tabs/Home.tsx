import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { View } from 'react-native';
import { StatusBar } from '@/app/frame/StatusBar';
import type { HomeRoutes } from '@/app/routeParams';
import { Activity, Calendar, Chat, History, LibraryNav, useScreensAhead } from '@/app/screensAhead';
import { Layout } from '@/common/kit/look/layout';
import { useIsCoach } from '@/core/useIsCoach';
import { useUserId } from '@/core/useUserId';
import { AccountTab } from './AccountTab';
import { TabBar } from './TabBar';
import {
  CalendarTabIcon,
  ChatTabIcon,
  HistoryTabIcon,
  HomeTabIcon,
  LibraryTabIcon,
  ProfileTabIcon,
} from './TabIcons';

const Tab = createBottomTabNavigator<HomeRoutes>();

export function Home() {
  const userId = useUserId();
  const isCoach = useIsCoach();
  useScreensAhead(Boolean(userId));
  // Home lies beneath Load before there is a user, who decides which tab is the first.
  if (!userId) return null;
  return (
    <View style={Layout.fullArea}>
      <StatusBar />
      <Tab.Navigator
        tabBar={(props) => <TabBar {...props} />}
        backBehavior="history"
        screenOptions={{ headerShown: false }}
      >
        {isCoach && (
          <Tab.Screen name="ActivityNav" component={Activity} options={{ tabBarIcon: HomeTabIcon }} />
        )}
        <Tab.Screen name="CalendarNav" component={Calendar} options={{ tabBarIcon: CalendarTabIcon }} />
        {!isCoach && (
          <Tab.Screen name="HistoryNav" component={History} options={{ tabBarIcon: HistoryTabIcon }} />
        )}
        <Tab.Screen name="ChatNav" component={Chat} options={{ tabBarIcon: ChatTabIcon }} />
        <Tab.Screen name="LibraryNav" component={LibraryNav} options={{ tabBarIcon: LibraryTabIcon }} />
        <Tab.Screen name="AccountNav" component={AccountTab} options={{ tabBarIcon: ProfileTabIcon }} />
      </Tab.Navigator>
    </View>
  );
}
