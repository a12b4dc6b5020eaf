import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useBusy } from '@/common/useBusy';
import type { Failure } from '@/core/server/ask';
import { currentAppState } from '@/platform/device/appState';
import { readPageBefore, useConversationQuery } from './conversation';
import { isWaiting, type Row } from './waiting';

/** A conversation, which is asked for news while its screen is in front. The server takes whoever asks to have seen them. */
export function useConversation(streamId: number, everyMs: number) {
  const isInFront = useIsFocused();
  const { data, error, refetch } = useConversationQuery(streamId, {
    pollingInterval: isInFront ? everyMs : 0,
    skipPollingIfUnfocused: true,
    refetchOnFocus: true,
    // Leaves out whether a call is under way: otherwise every call would draw the conversation again.
    selectFromResult: (result) => ({ data: result.data, error: result.error as Failure | undefined }),
  });
  return { conversation: data, error, retry: refetch };
}

/** Reads back, one page at a time. */
export function useOlderMessages(streamId: number) {
  const { isBusy, run } = useBusy();
  const [failure, setFailure] = useState<Failure>();
  const read = () => run(async () => setFailure(await readPageBefore(streamId)));
  return { isReading: isBusy, failure, read };
}

/** News of the newest rows come with `useConversation` anyway. */
const ROWS_OF_NEWEST = 40;

/** Somebody may answer, react to or delete what was said long ago: people who have scrolled back there see it, too. */
export function useNewsFurtherBack(streamId: number, everyMs: number) {
  const isInFront = useIsFocused();
  const [view] = useState(() => {
    let newestId: number | undefined;
    return {
      newestId: () => newestId,
      note(newest: Row, index: number) {
        newestId = index >= ROWS_OF_NEWEST && !isWaiting(newest) ? newest.id : undefined;
      },
    };
  });
  useEffect(() => {
    if (!isInFront) return;
    const asking = setInterval(() => {
      const newestId = view.newestId();
      if (newestId && currentAppState() === 'active') readPageBefore(streamId, newestId + 1);
    }, everyMs);
    return () => clearInterval(asking);
  }, [streamId, everyMs, isInFront, view]);
  return view.note;
}
