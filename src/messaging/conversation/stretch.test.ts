/*
 * Checks how `join` merges pages and single changes into what is known of a conversation.
 * Stretches are built from bare ids, and the shared counter behind `nextMoment` dates them, so the
 * order in which they are created decides which one counts as asked for later.
 */
import type { StreamComment } from '../api';
import { changeOf, join, nextMoment, type Stretch } from './stretch';

const message = (id: number, content = `message ${id}`): StreamComment => ({
  id,
  content,
  isAuthor: false,
  timestamp: id,
  authorLogo: null,
  authorName: 'Sam',
  replies: [],
  reactions: [],
});

/** Messages by their ids, the newest first, as a page brings them. */
const page = (ids: number[], before?: number, askedAt = nextMoment()): Stretch => ({
  messages: ids.map((id) => message(id)),
  from: ids.at(-1) ?? 0,
  before,
  upTo: before === undefined ? ids[0] : undefined,
  askedAt,
});
const idsOf = ({ messages }: Stretch) => messages.map(({ id }) => id);

test('older and newer pages join into one row, whatever was written or deleted meanwhile', () => {
  let known = page([9, 8, 7]);
  known = join(known, page([6, 5, 4], 7));
  // The page starts at 9, which is the known `upTo`, so the two touch and everything below 9
  // stays.
  known = join(known, page([11, 10, 9]));
  expect(idsOf(known)).toEqual([11, 10, 9, 8, 7, 6, 5, 4]);
  // Somebody has deleted 10 and 9, so that the newest page reaches further back.
  known = join(known, page([11, 8, 7]));
  expect([idsOf(known), known.from]).toEqual([[11, 8, 7, 6, 5, 4], 4]);
  // An empty page before 4 proves that nothing is older: `from` falls from 4 to 0.
  known = join(known, page([], 4));
  expect([idsOf(known), known.from]).toEqual([[11, 8, 7, 6, 5, 4], 0]);
  expect(idsOf(join(known, page([])))).toEqual([]);
});

test('what is as it was keeps its identity', () => {
  const known = join(page([3, 2]), page([1], 2));
  expect(join(known, page([3, 2]))).toBe(known);
  // 3 gets a new object, 2 is equal and keeps its old one, and 1 lies below the page.
  const next = join(known, { ...page([3, 2]), messages: [message(3, 'changed'), message(2)] });
  expect(next.messages.map((one, index) => one === known.messages[index])).toEqual([false, true, true]);
});

test('an answer that was asked for before a change does not undo it', () => {
  // Taken before the changes below, so each of them has a higher count than the page that is
  // joined last.
  const asked = nextMoment();
  let known = join(page([3, 2, 1]), changeOf(4, message(4)));
  known = join(known, changeOf(2));
  known = join(known, changeOf(1, message(1, 'liked')));
  known = join(known, page([3, 2, 1], undefined, asked));
  expect(known.messages.map(({ content }) => content)).toEqual(['message 4', 'message 3', 'liked']);
  // One that was asked for later has the last word.
  expect(idsOf(join(known, page([3, 1])))).toEqual([3, 1]);
});

test('there is never a hole: after a long absence what is far back is read again', () => {
  // The known part ends at 3 and the page begins at 148: anything between may be missing, so 3 and
  // 2 are dropped.
  const later = join(page([3, 2]), page([150, 149, 148]));
  expect([idsOf(later), later.from]).toEqual([[150, 149, 148], 148]);
  // Nobody had written anything yet.
  expect(join(page([]), page([150, 149])).from).toBe(149);
});

test('a message that arrives by itself does not stand for those that were missed before it', () => {
  let known = join(page([3, 2]), changeOf(140, message(140)));
  // A single change has a `before`, here 141, and therefore leaves `upTo` alone. Were it 140, the
  // next page would seem to touch, and 3 and 2 would stay below a hole.
  expect(known.upTo).toBe(3);
  known = join(known, page([150, 140, 139]));
  expect([idsOf(known), known.from]).toEqual([[150, 140, 139], 139]);
  expect(known.upTo).toBe(150);
  // Nobody had written anything meanwhile.
  known = join(join(page([3, 2]), changeOf(4, message(4))), page([4, 3]));
  expect([idsOf(known), known.from]).toEqual([[4, 3, 2], 2]);
});

test('a change further back than what is known adds nothing', () => {
  const known = page([30, 29]);
  // The change ends before 6, while the known part begins at 29. Taking it in would leave a hole,
  // so `join` returns the same object.
  expect(join(known, changeOf(5, message(5)))).toBe(known);
});
