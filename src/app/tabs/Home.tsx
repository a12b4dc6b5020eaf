import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { View } from 'react-native';
import { StatusBar } from '@/app/frame/StatusBar';
import type { HomeRoutes } from '@/app/routeParams';
import { Activity, Calendar, Chat, History, LibraryNav, useScreensAhead } from '@/app/screensAhead';
import { Layout } from '@/common/kit/look/layout';
import { useIsCoach } from '@/core/useIsCoach';
import { useUserId } from '@/core/useUserId';
import { AccountTab } from './AccountTab';
import { CalendarNavItem } from './CalendarNavItem';
import { ChatNavIcon } from './ChatNavIcon';
import { HistoryNavIcon } from './HistoryNavIcon';
import { HomeIcon } from './HomeIcon';
import { HomeTabs } from './HomeTabs';
import { LibraryNavIcon } from './LibraryNavIcon';
import { ProfileNavIcon } from './ProfileNavIcon';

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
        tabBar={(props) => <HomeTabs {...props} />}
        backBehavior="history"
        screenOptions={{ headerShown: false }}
      >
        {isCoach && <Tab.Screen name="ActivityNav" component={Activity} options={{ tabBarIcon: HomeIcon }} />}
        <Tab.Screen name="CalendarNav" component={Calendar} options={{ tabBarIcon: CalendarNavItem }} />
        {!isCoach && (
          <Tab.Screen name="HistoryNav" component={History} options={{ tabBarIcon: HistoryNavIcon }} />
        )}
        <Tab.Screen name="ChatNav" component={Chat} options={{ tabBarIcon: ChatNavIcon }} />
        <Tab.Screen name="LibraryNav" component={LibraryNav} options={{ tabBarIcon: LibraryNavIcon }} />
        <Tab.Screen name="AccountNav" component={AccountTab} options={{ tabBarIcon: ProfileNavIcon }} />
      </Tab.Navigator>
    </View>
  );
}
