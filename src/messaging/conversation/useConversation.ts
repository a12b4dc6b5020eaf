import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { useBusy } from '@/common/useBusy';
import type { Failure } from '@/core/server/ask';
import { readPageBefore, useConversationQuery } from './conversation';

/** A conversation as it is known, asked for news for as long as it is in front. To ask means to have seen them. */
export function useConversation(streamId: number, everyMs: number) {
  const isInFront = useIsFocused();
  const { data, error, refetch } = useConversationQuery(streamId, {
    pollingInterval: isInFront ? everyMs : 0,
    skipPollingIfUnfocused: true,
    refetchOnFocus: true,
    // That it is being asked for draws nothing.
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
