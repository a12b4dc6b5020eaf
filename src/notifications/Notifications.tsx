/*
 * Chooses what the notifications screen shows: a notice when offline, the plain list for people
 * who are not coaches, and two tabs for coaches. The activity list can send a coach to the second
 * tab through a callback that changes the tab state held here.
 */
import { use, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { TabListView } from '@/common/kit/screens/TabListView';
import { OnlineContext } from '@/common/OnlineContext';
import { useIsCoach } from '@/core/user/useIsCoach';
import { LowProgrammingList } from './center/LowProgrammingList';
import { NotificationCenterList } from './center/NotificationCenterList';

/**
 * The order matters: the tab state is an index into this list, and setTab(1) below means the
 * second entry.
 */
const TABS = [
  { key: 'activity', title: 'Activity' },
  { key: 'needsProgramming', title: 'Needs Programming' },
] as const;

/** What happened since one last looked. */
export function Notifications() {
  const isCoach = useIsCoach();
  const { online } = use(OnlineContext);
  // Held above the early returns, so the chosen tab outlasts a spell offline.
  const [tab, setTab] = useState(0);

  if (!online) {
    return (
      <View style={styles.screen}>
        <EmptyState infoText="Notifications are not available in offline mode. Check back when you have internet connection." />
      </View>
    );
  }
  if (!isCoach) return <NotificationCenterList />;
  return (
    <TabListView
      routes={TABS}
      navigationIndex={tab}
      onIndexChange={setTab}
      renderScene={({ route }) =>
        route.key === 'activity' ? (
          <NotificationCenterList showNeedsProgramming={() => setTab(1)} />
        ) : (
          <LowProgrammingList />
        )
      }
    />
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: COLORS.WHITE } });
