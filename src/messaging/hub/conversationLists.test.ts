/*
 * Checks how conversations are sorted into sections and when one counts as unread. `titlesOf`
 * takes a reply through `sortStreams`, `byActivity` and `sectionsOf` in turn and keeps just the
 * titles, so the expectations read like the list on the screen. The streams are built by `team`
 * and `person`, whose ids follow from their arguments.
 */
import type { MessageStream, StreamsReply } from '../api';
import { byActivity, isUnread, sectionsOf, sortStreams } from './conversationLists';

/**
 * `teamId` is the code of the first letter, so teams with different initials have different keys.
 * Without `at` there is no `lastActivity` at all, which keeps a stream out of "Recent".
 */
const team = (title: string, at?: number): MessageStream => ({
  id: title.length,
  teamId: title.charCodeAt(0),
  title,
  logo: '',
  ...(at && { lastActivity: { timestamp: at, content: 'Hi' } }),
});
const person = (title: string, nameLast: string, userId: number): MessageStream => ({
  ...team(title),
  userId,
  metadata: { nameLast },
});
const none: StreamsReply = { coaches: [], athletes: [], teams: [], programs: [] };
function titlesOf(reply: StreamsReply, isCoach = false) {
  const lists = sortStreams(reply);
  const sections = sectionsOf(byActivity(lists), lists, isCoach);
  return sections.map(({ title, data }) => [title, data.map((stream) => stream.title)]);
}

test('the ten latest stand on top, and all in the order of their names', () => {
  // 75 is the code of "K": the teams run from K, active at 1, down to A, active at 11. K is
  // therefore the oldest of eleven and the one that "Recent" drops.
  const teams = Array.from({ length: 11 }, (_, index) => team(String.fromCharCode(75 - index), index + 1));
  const [recent, all] = titlesOf({ ...none, teams });
  expect(recent).toEqual(['Recent', ['A', 'B', 'C', 'D', 'E', 'F', 'G', 'H', 'I', 'J']]);
  expect(all).toEqual(['Teams', ['A', 'B', 'C', 'D', 'E', 'F', 'G', 'H', 'I', 'J', 'K']]);
});

test('people go by their last names, and who is coach and athlete of the same person stands there once', () => {
  const dana = person('Dana brooks', 'brooks', 1);
  // Sorted by title, the two would stand the other way round. Neither has any activity, so there
  // is no "Recent" section.
  const people = { ...none, coaches: [dana], athletes: [person('Sam Adams', 'Adams', 2), dana] };
  expect(titlesOf(people)).toEqual([['Direct', ['Sam Adams', 'Dana brooks']]]);
  // Coaches also see the sections that are still empty.
  expect(titlesOf(none, true).map(([title]) => title)).toEqual(['Teams', 'Direct', 'Programs']);
});

test.each([
  [undefined, undefined, false],
  [undefined, 5, true],
  [4, 5, true],
  [5, 5, false],
])('seen at %s, with something new at %s: unread is %s', (lastViewed, at, expected) => {
  // Equal times count as seen: just a later activity makes a conversation unread.
  expect(isUnread({ ...team('Varsity', at), lastViewed })).toBe(expected);
});
