import { useEffect, useEffectEvent, useState } from 'react';
import { useForegroundEvent } from '@/common/useForegroundEvent';
import { onServerState } from '@/core/server/requestStore';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { type ActivityEntry, type FeedFilter, useActivityInfiniteQuery } from '@/teams/api';
import { ALL_ATHLETES, type TitledAudience } from './AudienceSheet';

/** After half an hour away, people come back to what was logged since. */
const FRESH_MS = 2_000_000;

/** The coach's feed: whose sessions and of which day, and as much of it as was read. */
export function useActivity() {
  const [{ title, audience }, setAudience] = useState<TitledAudience>(ALL_ATHLETES);
  const [date, setDate] = useState<string>();
  const [isRefreshing, setIsRefreshing] = useState(false);
  const [latest, setLatest] = useState(0);
  const filter: FeedFilter = { audience, ...(date && { date }) };
  const feed = useActivityInfiniteQuery(filter, { refetchOnReconnect: false });

  async function refresh() {
    setIsRefreshing(true);
    await feed.refetch();
    setIsRefreshing(false);
  }
  async function beginAnew() {
    await refresh();
    setLatest((last) => last + 1);
  }

  useEffect(() => {
    EventTrackingService.track(SEGMENT_EVENTS.HomeDateFilterChanged.key, { date: date ?? '' });
  }, [date]);
  useEffect(() => {
    const { of: _kind, ...ids } = audience;
    EventTrackingService.track(SEGMENT_EVENTS.HomeCalendarFilterChanged.key, {
      teamIds: null,
      athleteIds: null,
      ...ids,
    });
  }, [audience]);

  // What is chosen once more is loaded once more.
  function chooseDate(day: string | undefined) {
    if (day === date) beginAnew();
    setDate(day);
  }

  /** Without an answer people stay where they read. */
  async function catchUp() {
    // The clock may have been set back since.
    if (Math.abs(Date.now() - (feed.fulfilledTimeStamp ?? 0)) <= FRESH_MS) return;
    const { error } = await feed.refetch();
    if (!error) setLatest((last) => last + 1);
  }
  useForegroundEvent(catchUp);

  const followSignal = useEffectEvent((isThere: boolean) => {
    if (!isThere) return;
    // Loaded anew it holds its first page alone: a lost signal takes nobody back there who has read on.
    if (feed.currentData?.pages.length === 1) feed.refetch();
    else catchUp();
  });
  useEffect(() => onServerState((isThere) => followSignal(isThere)), []);

  return {
    title,
    date,
    /** Changes with what begins at its top again. */
    key: JSON.stringify([filter, latest]),
    entries: feed.currentData && listOnce(feed.currentData.pages.flatMap(({ activity }) => activity)),
    error: feed.error,
    isRefreshing,
    hasReachedEnd: !feed.hasNextPage,
    hasFailedToReadOn: feed.isFetchNextPageError,
    canReadOn: feed.hasNextPage && !feed.isFetching && !feed.isFetchNextPageError,
    refresh,
    showLatest: () => chooseDate(undefined),
    readOn: () => {
      if (!feed.isFetching) feed.fetchNextPage();
    },
    chooseAudience(choice: TitledAudience) {
      if (JSON.stringify(choice.audience) === JSON.stringify(audience)) beginAnew();
      setAudience(choice);
    },
    chooseDate,
  };
}

/** A session that was moved while somebody read comes a second time, further down. */
function listOnce(entries: ActivityEntry[]) {
  const known = new Set<number>();
  return entries.filter(({ sessionId }) => !known.has(sessionId) && known.add(sessionId));
}
