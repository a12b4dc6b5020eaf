import { useEffect, useEffectEvent, useState } from 'react';
import { useForegroundEvent } from '@/common/useForegroundEvent';
import { onServerState } from '@/core/server/requestStore';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { type ActivityEntry, type FeedFilter, useActivityInfiniteQuery } from '@/teams/api';
import { ALL_ATHLETES, type TitledAudience } from './AudienceSheet';

/** A feed older than this, about half an hour, is loaded again when the coach returns to the app. */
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

  // Choosing the day that is shown already loads it again.
  function chooseDate(day: string | undefined) {
    if (day === date) beginAnew();
    setDate(day);
  }

  /** Loads an old feed again and shows it from its top. If that fails, the coach stays where they were reading. */
  async function catchUp() {
    // The difference counts in both directions: the phone's clock may have been set back since the feed was loaded.
    if (Math.abs(Date.now() - (feed.fulfilledTimeStamp ?? 0)) <= FRESH_MS) return;
    const { error } = await feed.refetch();
    if (!error) setLatest((last) => last + 1);
  }
  useForegroundEvent(catchUp);

  const followSignal = useEffectEvent((isThere: boolean) => {
    if (!isThere) return;
    // Loading the feed again leaves only its first page. Somebody who has read further would lose their place each time the
    // signal returns, so for them only an old feed is loaded again.
    if (feed.currentData?.pages.length === 1) feed.refetch();
    else catchUp();
  });
  useEffect(() => onServerState((isThere) => followSignal(isThere)), []);

  return {
    title,
    date,
    /** The list's key: it changes, and the list begins at its top again, with another filter and after loading anew. */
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

/** Keeps each session's first card: one that was moved to another day while the coach read comes again on a later page. */
function listOnce(entries: ActivityEntry[]) {
  const known = new Set<number>();
  return entries.filter(({ sessionId }) => !known.has(sessionId) && known.add(sessionId));
}
