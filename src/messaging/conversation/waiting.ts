import { use } from 'react';
import { shallowEqual } from 'react-redux';
import { OnlineContext } from '@/common/OnlineContext';
import { useUpdateEffect } from '@/common/useUpdateEffect';
import { useAppSelector } from '@/core/hooks';
import { type Posted, waitingIn } from '@/core/outbox/outbox';
import { say } from '@/platform/text/say';
import type { MessageStream, StreamComment } from '../api';
import { isLine, lineOf, messageIn } from './conversation';

/** What was written here and has not arrived yet, in the order in which it was written. */
export const useWaiting = (streamId: number) =>
  useAppSelector(({ outbox }) => waitingIn(outbox, lineOf(streamId)), shallowEqual);

/** What was written here in other conversations than these, and has not arrived yet. */
export const useWaitingElsewhere = (streams: MessageStream[]) =>
  useAppSelector(({ outbox }) => {
    const listed = new Set(streams.map(({ id = 0 }) => lineOf(id)));
    return Object.values(outbox)
      .filter(({ line }) => isLine(line) && !listed.has(line))
      .sort((one, other) => one.order - other.order);
  }, shallowEqual);

export const WAITS = 'Waits for a connection';

/** Tells people who do not see it beside their message that it waits for a connection. */
export function useSaidWait(written: Posted[]) {
  const { online } = use(OnlineContext);
  const newest = online ? undefined : written.findLast(({ refusal }) => !refusal)?.key;
  useUpdateEffect(() => {
    if (newest) say(WAITS);
  }, [newest]);
}

export type Row = StreamComment | Posted;

export const isWaiting = (row: Row): row is Posted => 'call' in row;

/** A message keeps its row when it arrives. */
export const keyOfRow = (row: Row) => row.key ?? String((row as StreamComment).id);

/** Without those that the server has already, although its answer was lost. */
const leaveOutArrived = (waiting: Posted[], messages: StreamComment[]) => {
  const arrived = new Set(messages.map(({ key }) => key));
  return waiting.filter(({ key }) => !arrived.has(key));
};

/** What is to stand in the list, the newest first. An answer stands below its message, if that is still there. */
export function rowsOf(messages: StreamComment[], waiting: Posted[]): Row[] {
  // The same list, not a copy: what has not changed is not drawn again.
  if (waiting.length === 0) return messages;
  const answered = new Set(messages.map(({ id }) => id));
  const ownRows = waiting.filter((posted) => !answered.has(messageIn(posted).parent_feed_item_id ?? 0));
  return [...leaveOutArrived(ownRows, messages).reverse(), ...messages];
}

export const waitingAnswersTo = ({ id, replies }: StreamComment, waiting: Posted[]) =>
  leaveOutArrived(
    waiting.filter((posted) => messageIn(posted).parent_feed_item_id === id),
    replies,
  );
