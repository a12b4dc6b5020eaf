import { isDraft, original } from '@reduxjs/toolkit';
import type { Posted } from '@/core/outbox/outbox';
import { onArrival } from '@/core/outbox/post';
import { ask, askAgain, type Failure } from '@/core/server/ask';
import { changeKept, keepAnswer } from '@/core/server/keepAnswer';
import { serverData, serverDataStore } from '@/core/server/serverData';
import type { StreamComment } from '../api';
import { changeOf, join, nextMoment, type Stretch } from './stretch';

const pathOf = (streamId: number) => `v5/messaging/streams/${streamId}/comments`;

const readPage = (streamId: number, before?: number) =>
  ask<StreamComment[]>(`${pathOf(streamId)}?lastCommentId=${before ?? ''}`);

/**
 * How many messages a full page has. The server decides that: it is taken to be the longest page so far, and at least this.
 */
let longestPage = 10;

/** The id from which on a page has all messages. A page that is not full has reached the first message: then it is 0. */
function startOf(page: StreamComment[]) {
  longestPage = Math.max(longestPage, page.length);
  return page.length < longestPage ? 0 : (page.at(-1)?.id ?? 0);
}

/** After a long absence no more pages than these are read: nobody reads up on more. */
const MOST_PAGES_MISSED = 6;

/** The newest messages, back to those that are known. */
async function readNewest(streamId: number, newestKnown = Number.POSITIVE_INFINITY) {
  const askedAt = nextMoment();
  const messages: StreamComment[] = [];
  let from = 0;
  for (let pages = 0; pages < MOST_PAGES_MISSED; pages += 1) {
    const { data: page, error } = await readPage(streamId, messages.at(-1)?.id);
    if (error) return { error };
    messages.push(...page);
    from = startOf(page);
    if (from <= newestKnown) break;
  }
  return { data: { messages, from, upTo: messages[0]?.id, askedAt } };
}

/** Immer wraps what is stored, here even twice. Reading a long conversation through these wrappers would take too long. */
const unwrap = (value: Stretch): Stretch => (isDraft(value) ? unwrap(original(value) as Stretch) : value);

const api = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    /** What is known of a conversation. Asked again, it reads the newest messages alone. */
    conversation: query<Stretch, number>({
      queryFn: (streamId) => readNewest(streamId, known(streamId)?.upTo),
      merge: (before, fresh) => join(unwrap(before), fresh),
      onQueryStarted(streamId, { getCacheEntry, queryFulfilled }) {
        const before = known(streamId);
        // Most answers tell nothing new, and need not be written to the device again every few seconds.
        const news = queryFulfilled.then(() => {
          const now = known(streamId);
          return { data: now === before ? undefined : now && newestOf(now) };
        });
        return keepAnswer('conversation')(streamId, { getCacheEntry, queryFulfilled: news });
      },
    }),
  }),
});

export const { useConversationQuery } = api;
/** Reads the conversation as far as it is loaded, and makes no call. */
export const useKnownConversation = api.endpoints.conversation.useQueryState;

const known = (streamId: number): Stretch | undefined =>
  api.endpoints.conversation.select(streamId)(serverDataStore.getState()).data;

const KEPT_MESSAGES = 50;

/** What a device keeps of a conversation. `askedAt` is 0, as its count begins anew with each start of the app. */
const newestOf = ({ messages, from, upTo }: Stretch): Stretch => ({
  messages: messages.slice(0, KEPT_MESSAGES),
  upTo,
  from: messages[KEPT_MESSAGES] ? messages[KEPT_MESSAGES - 1].id : from,
  askedAt: 0,
});

function takeIn(streamId: number, value: Stretch) {
  if (!known(streamId)) return;
  const entry = { endpointName: 'conversation' as const, arg: streamId, value };
  serverDataStore.dispatch(api.util.upsertQueryEntries([entry], { keepRequestState: true }));
}

/**
 * Reads the page before a message, by default before the oldest one that is known. Returns why it could not be read, and
 * nothing if all went well or there is nothing to read.
 */
export async function readPageBefore(
  streamId: number,
  before = known(streamId)?.messages.at(-1)?.id,
): Promise<Failure | undefined> {
  if (before === undefined) return undefined;
  const askedAt = nextMoment();
  const { data: messages, error } = await readPage(streamId, before);
  if (error) return error;
  takeIn(streamId, { messages, from: startOf(messages), before, askedAt });
  return undefined;
}

/** Where a message stands: an answer stands below the message that it answers. */
export type Place = { streamId: number; id: number; parentId?: number };

/**
 * The change in a conversation when one of its messages is now like this, or deleted. An answer is part of the message that
 * it answers: there it is that one which changes.
 */
function changeIn(messages: StreamComment[], { id, parentId }: Place, message?: StreamComment) {
  if (parentId === undefined) return changeOf(id, message);
  const parent = messages.find((other) => other.id === parentId);
  if (!parent) return undefined;
  const replies = [...parent.replies.filter((reply) => reply.id !== id), ...(message ? [message] : [])];
  replies.sort((one, other) => one.id - other.id);
  return changeOf(parentId, { ...parent, replies });
}

/** Shows a message as the server has it now, or no longer when it has been deleted: after a start without a signal, too. */
function showChange(place: Place, message?: StreamComment) {
  const { streamId } = place;
  const shown = known(streamId);
  const change = shown && changeIn(shown.messages, place, message);
  if (change) takeIn(streamId, change);
  if (!shown) {
    // A conversation that is not loaded is read anew when it is opened. If it is being loaded right now, the call may have
    // gone out before this change.
    const reading = serverDataStore.dispatch(api.util.getRunningQueryThunk('conversation', streamId));
    reading?.then(() => known(streamId) && showChange(place, message));
  }
  changeKept<Stretch>('conversation', streamId, (kept) => {
    const now = known(streamId);
    if (now) return newestOf(now);
    const changeOfKept = changeIn(kept.messages, place, message);
    return changeOfKept ? newestOf(join(kept, changeOfKept)) : kept;
  });
}

export async function deleteMessage(place: Place): Promise<Failure | undefined> {
  const { error } = await askAgain(`${pathOf(place.streamId)}/${place.id}`, { method: 'DELETE' });
  // If the message is gone, somebody else has deleted it before.
  if (error && error.reason !== 'gone') return error;
  showChange(place);
  return undefined;
}

/** Places a reaction of the catalogue, or takes back one that was placed. */
export async function react(
  place: Place,
  reaction: { reactionId: number } | { placedId: number },
): Promise<Failure | undefined> {
  const path = `${pathOf(place.streamId)}/${place.id}/reactions`;
  const { data, error } = await ('placedId' in reaction
    ? askAgain<StreamComment>(`${path}/${reaction.placedId}`, { method: 'DELETE' })
    : askAgain<StreamComment>(path, { method: 'PUT', body: reaction }));
  if (data) showChange(place, data);
  if (error?.reason === 'gone') showChange(place);
  return error;
}

export type NewMessage = {
  type: 0 | 1;
  content: string;
  photo_url: string;
  photoUrl: string;
  access_level: 0;
  parent_feed_item_id: number | null;
};

const LINE = /^stream (\d+)$/;

/** The line of the outbox for a conversation: its messages go out in the order in which they were written. */
export const lineOf = (streamId: number) => `stream ${streamId}`;
export const isLine = (line: string) => LINE.test(line);

export function callFor(streamId: number, body: NewMessage) {
  const parentId = body.parent_feed_item_id;
  const path = parentId === null ? pathOf(streamId) : `${pathOf(streamId)}/${parentId}/replies`;
  return { path, method: 'POST' as const, body };
}

export const messageIn = ({ call }: Posted) => call.body as NewMessage;

onArrival((posted, reply) => {
  const streamId = Number(posted.line.match(LINE)?.[1]);
  if (!streamId) return;
  const message = reply as StreamComment;
  const parentId = messageIn(posted).parent_feed_item_id ?? undefined;
  showChange({ streamId, id: message.id, parentId }, message);
});
