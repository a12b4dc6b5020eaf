/*
 * Turns a press on a notification into navigation. The press marks it as read, tracks it, has
 * findTarget look up the destination and hands the result to useOpenTarget, which knows the screen
 * for each kind of target. Failures other than a vanished target are reported as feedback, and the
 * list stays where it is.
 */
import { useNavigation } from '@react-navigation/native';
import { openDayOfSession } from '@/calendar/openDay';
import { useBusy } from '@/common/useBusy';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useUserId } from '@/core/user/useUserId';
import { startLogging } from '@/logging/openSession';
import type { NotificationItem } from '../api';
import { markAsRead } from '../markAsRead';
import { SUPPORTED_NOTIFICATION_TYPES } from '../types';
import { findTarget, type Target } from './findTarget';

/** What a tap on a notification does. */
export function useNotificationRouter(notification: NotificationItem, showNeedsProgramming?: () => void) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const { isBusy: isRouting, run } = useBusy();
  const open = useOpenTarget(showNeedsProgramming);
  const { id, notificationEvent } = notification;
  // Also decides whether the row shows a chevron.
  const isNotificationRoutable = SUPPORTED_NOTIFICATION_TYPES.includes(
    notificationEvent.notificationEventEnum,
  );

  async function notificationPressed() {
    // Comes before the routable check, so a type that leads nowhere is marked as read as well. It
    // is not awaited, so the lookup starts without waiting for the server.
    markAsRead([id]);
    EventTrackingService.track(SEGMENT_EVENTS.NotificationRead.key, { userId, notificationId: id });
    if (!isNotificationRoutable) return;
    // isRouting is true for as long as this callback runs, which includes the requests made by
    // findTarget.
    await run(async () => {
      const { target, error } = await dispatch(findTarget(notification));
      // Somebody who has closed the list meanwhile, or opened something from it, is not taken away from there.
      if (!navigation.isFocused()) return;
      // A target that is gone gets a screen of its own, while a failure such as a lost connection
      // leaves the user on the list, where another press can try again.
      if (target) open(target);
      else if (error.reason === 'gone') open('gone');
      else dispatch(reportFailure('Not Opened', error));
    });
  }
  return { isRouting, isNotificationRoutable, notificationPressed };
}

/**
 * Returns a plain function, so it can be called after an await, where hooks may not be. 'gone' is
 * accepted beside the targets because it has a screen too.
 */
function useOpenTarget(showNeedsProgramming?: () => void) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  return (target: Target | 'gone') => {
    if (target === 'gone') return navigation.navigate('NotificationRoutingError');
    switch (target.kind) {
      case 'day':
        // Opening a day may take time as well, so the focus check goes along as a function to be
        // asked later, not as its present value.
        return dispatch(openDayOfSession(target, navigation.isFocused));
      case 'comments': {
        const { programWorkoutId, teamId, id: sessionId } = target.session;
        const { commentId } = target;
        return navigation.navigate('SessionMessage', { programWorkoutId, teamId, sessionId, commentId });
      }
      case 'board':
        // The session is opened below the board, on the page of the block: the way back leads there.
        dispatch(startLogging(target.session.id, target.blockId));
        // Both routes are given as one state. The last is on top, so the leaderboard is seen first
        // and going back reveals the session.
        return navigation.navigate('Logging', {
          state: {
            routes: [
              { name: 'LoggingModal', params: { sessionId: target.session.id } },
              { name: 'BlockLeaderboard', params: { blockId: target.blockId } },
            ],
          },
        });
      case 'conversation':
        return navigation.navigate('DirectMessage', { userId: target.userId, teamId: target.teamId });
      // With pop, navigation returns to a Home that is already in the stack instead of putting a
      // second one on top.
      case 'chat':
        return navigation.navigate('Home', { screen: 'ChatNav' }, { pop: true });
      case 'needsProgramming':
        // Needs no navigation here; the caller of the hook decides what is shown.
        return showNeedsProgramming?.();
    }
  };
}
