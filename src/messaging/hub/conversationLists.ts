import type { MessageStream, StreamsReply } from '../api';

export type Section = { title: string; data: MessageStream[] };

const RECENT_COUNT = 10;

const activityOf = ({ lastActivity }: MessageStream) => lastActivity?.timestamp ?? 0;

export const isUnread = (stream: MessageStream) => (stream.lastViewed ?? 0) < activityOf(stream);

/** A person; all others are channels. */
export const isPerson = ({ userId }: MessageStream) => userId !== undefined;

export const keyOf = ({ userId, teamId }: MessageStream) => (userId ? `person ${userId}` : `team ${teamId}`);

const sortBy = (streams: MessageStream[], name: (stream: MessageStream) => string) =>
  [...streams].sort((one, other) => (name(one) < name(other) ? -1 : name(one) > name(other) ? 1 : 0));

const lastName = ({ metadata, title }: MessageStream) => (metadata?.nameLast ?? title).toLowerCase();
const title = (stream: MessageStream) => stream.title;

/** Somebody may be a coach and an athlete of the same person: there is one conversation. */
const once = (streams: MessageStream[]) => [
  ...new Map(streams.map((stream) => [keyOf(stream), stream])).values(),
];

export const sortStreams = ({ coaches, athletes, teams, programs }: StreamsReply) => ({
  people: sortBy(once([...coaches, ...athletes]), lastName),
  teams: sortBy(teams, title),
  programs: sortBy(programs, title),
});

type StreamLists = ReturnType<typeof sortStreams>;

/** The conversations in which something has happened, the latest first. */
export const byActivity = ({ people, teams, programs }: StreamLists) =>
  [...teams, ...programs, ...people]
    .filter((stream) => activityOf(stream) > 0)
    .sort((one, other) => activityOf(other) - activityOf(one));

/** The first of `latest` on top, then all of them. Coaches also see the sections that are still empty. */
export function sectionsOf(
  latest: MessageStream[],
  { people, teams, programs }: StreamLists,
  isCoach: boolean,
): Section[] {
  const recent = latest.slice(0, RECENT_COUNT);
  const kinds = [
    { title: 'Teams', data: teams },
    { title: 'Direct', data: people },
    { title: 'Programs', data: programs },
  ].filter(({ data }) => isCoach || data.length > 0);
  return recent.length > 0 ? [{ title: 'Recent', data: recent }, ...kinds] : kinds;
}
