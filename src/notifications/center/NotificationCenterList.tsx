/*
 * Shows the notifications under a bar with two buttons. What the query brings passes through
 * useSteadyRows, and the rows that come out are the ones drawn, handed to useViewedNotifications
 * and searched for unread ids. As long as there are no rows, or the reset question is still
 * awaited, a loading or failure screen takes the place of everything, the bar included. A pull on
 * the list fetches first and renews the rows after that.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { FeatureFlag } from '@/common/FeatureFlag';
import { TertiaryButton } from '@/common/kit/buttons/TertiaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { RefreshControl } from '@/common/kit/screens/RefreshControl';
import { useBusy } from '@/common/useBusy';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { useIsAnswered } from '@/common/useIsAnswered';
import { useSteadyRows } from '@/common/useSteadyRows';
import { FEATURES } from '@/core/features';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useUserId } from '@/core/user/useUserId';
import { useNotificationResetQuery } from '../api';
import { markAsRead } from '../markAsRead';
import { useNotificationsOf, useViewedNotifications } from '../useViewedNotifications';
import { NotificationCenterListItem } from './NotificationCenterListItem';
import { NotificationResetPrompt } from './NotificationResetPrompt';

/** The notifications, the newest on top. */
export function NotificationCenterList({ showNeedsProgramming }: { showNeedsProgramming?: () => void }) {
  const { notifications: latest, error, refetch, ...query } = useNotificationsOf('list');
  // Older notifications alone are not shown before: whoever opens the list wants to see what is new.
  const isAnswered = useIsAnswered(query);
  // Until the query counts as answered, undefined goes in instead of an older list. The id
  // identifies a row from one list to the next.
  const { rows: notifications, renew } = useSteadyRows(isAnswered ? latest : undefined, ({ id }) => id);
  useViewedNotifications('list', notifications);
  // Called above the early return below, since React needs the same hooks in the same order on
  // every render.
  const isQuestionAwaited = useIsQuestionAwaited(notifications !== undefined);
  const { isBusy, run } = useBusy();
  if (!notifications || isQuestionAwaited) {
    // An error alone does not bring up the failure screen: if a list is in hand, even an older
    // one, the loading state shows instead.
    return error && !latest ? (
      <LoadFailed what="Notifications" error={error} retry={refetch} />
    ) : (
      <LoadingState />
    );
  }
  // Runs inside run(), so isBusy keeps the spinner turning until both steps are done.
  async function refresh() {
    await refetch();
    // Comes after the wait, because before it the fetched list would not be there to take over.
    renew();
  }
  // Taken from the rows on screen, so the button marks just what the user can see listed. A
  // missing, null or zero timestampRead counts as unread: of rows 5 (read), 7 and 9 (both null),
  // this gives [7, 9].
  const unread = notifications.filter(({ timestampRead }) => !timestampRead).map(({ id }) => id);
  return (
    <View style={styles.screen}>
      <ControlBar unread={unread} />
      {notifications.length === 0 ? (
        <EmptyState
          icon="bell-outline"
          headerText="No Notifications"
          subText="There are currently no notifications. You’ll see them appear here for things like comments involving you, your coach programs on your calendar, or your coach leaves you a message."
        />
      ) : (
        <FlatList
          data={notifications}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => (
            <NotificationCenterListItem notification={item} showNeedsProgramming={showNeedsProgramming} />
          )}
          ListHeaderComponent={
            <FeatureFlag feature={FEATURES.NOTIFICATION_SETTINGS_RESET_V1}>
              <NotificationResetPrompt />
            </FeatureFlag>
          }
          refreshControl={<RefreshControl refreshing={isBusy} onRefresh={() => run(refresh)} />}
        />
      )}
    </View>
  );
}

/** The list comes together with the question above it, but does not wait for it longer than this. */
const MOST_PATIENCE_MS = 1000;

/**
 * True while the question loads and the patience has not run out. With the feature off the query
 * is skipped, so nothing is loading and the list appears without delay.
 */
function useIsQuestionAwaited(isListThere: boolean) {
  const isAsked = useFeatureFlag()(FEATURES.NOTIFICATION_SETTINGS_RESET_V1);
  const { isLoading } = useNotificationResetQuery(undefined, { skip: !isAsked });
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    if (!isListThere) return;
    // The clock starts when the list arrives, not when the screen opens. If the list comes after 3
    // seconds and the question is still loading, the list shows after 4 at the latest.
    const waiting = setTimeout(() => setIsLate(true), MOST_PATIENCE_MS);
    // Stops the timer on unmount, so that it sets no state afterwards.
    return () => clearTimeout(waiting);
  }, [isListThere]);
  return isLoading && !isLate;
}

function ControlBar({ unread }: { unread: number[] }) {
  const navigation = useNavigation();
  const userId = useUserId();
  function markAllAsRead() {
    // Not awaited: the tracking event goes out without waiting for the server. With no unread ids
    // the button is disabled, so an empty array does not get here.
    markAsRead(unread);
    EventTrackingService.track(SEGMENT_EVENTS.NotificationMarkAllAsRead.key, { userId });
  }
  return (
    <View style={styles.bar}>
      <TertiaryButton
        text="Mark All As Read"
        disabled={unread.length === 0}
        onPress={markAllAsRead}
        style={styles.button}
      />
      <TertiaryButton
        text="Notification Settings"
        onPress={() => navigation.navigate('NotificationSettings')}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  bar: { ...Layout.rowRowSpaceBetween, flexWrap: 'wrap', backgroundColor: COLORS.WHITE },
  button: { borderWidth: 0, paddingHorizontal: 2 * PADDING_INCREMENT },
});
