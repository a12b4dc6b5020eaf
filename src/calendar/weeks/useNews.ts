import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useAppDispatch } from '@/core/hooks';
import { notificationData } from '@/notifications/api';
import { onQuietMoment } from '@/platform/windows/occupation';
import { loadNews } from './loadWeeks';

const QUIET_MS = 2000;

/**
 * Loads the open calendar when the bell has more to tell than before: a coach may have published a session. New cards
 * push others away, so they come while nobody touches the calendar, or while it is out of sight.
 */
export function useNews() {
  const dispatch = useAppDispatch();
  const isInFront = useIsFocused();
  // Only read here: the bar of tabs asks the server for this count once a minute.
  const { data } = notificationData.endpoints.notificationCounts.useQueryState();
  const count = data?.countNotificationNotViewed;
  const lastCount = useRef(count);
  const [isWaiting, setIsWaiting] = useState(false);

  useEffect(() => {
    // The first count is no news: the calendar loads at the start in any case.
    if (count !== undefined && lastCount.current !== undefined && count > lastCount.current) {
      setIsWaiting(true);
    }
    lastCount.current = count;
  }, [count]);

  useEffect(() => {
    if (!isWaiting) return;
    function load() {
      setIsWaiting(false);
      dispatch(loadNews());
    }
    if (isInFront) return onQuietMoment(load, QUIET_MS);
    load();
  }, [dispatch, isWaiting, isInFront]);
}
