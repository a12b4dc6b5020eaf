import { copyWithStructuralSharing } from '@reduxjs/toolkit/query';
import type { StreamComment } from '../api';

/** Messages of one conversation that follow on one another: none is missing in between, as far as `upTo`. */
export type Stretch = {
  /** The newest first. Ids tell the order, not clocks. */
  messages: StreamComment[];
  /** The id from which on it has them all: 0 when nothing is older. */
  from: number;
  /** The id before which it ends. Without one it goes on to the newest. */
  before?: number;
  /** The newest message that came with a page. Before a later one, which came alone, others may be missing. */
  upTo?: number;
  /** When the server was asked for it, as counted by `nextMoment`. */
  askedAt: number;
  /**
   * By id, when the server told of a single message: an answer that was asked for earlier may come later, and does not
   * know of it.
   */
  changes?: Record<number, number>;
};

let moment = 0;
export const nextMoment = () => ++moment;

/** One message as it is now, or none where it was deleted. */
export function changeOf(id: number, message?: StreamComment): Stretch {
  const askedAt = nextMoment();
  return {
    messages: message ? [message] : [],
    from: id,
    before: id + 1,
    askedAt,
    changes: { [id]: askedAt },
  };
}

/**
 * Puts what the server told last into what is known. Older messages stay where they are, and what is as it was keeps
 * its identity, so that nothing of it is drawn again.
 */
export function join(known: Stretch, fresh: Stretch): Stretch {
  const { from, before = Number.POSITIVE_INFINITY } = fresh;
  if (before < known.from) return known;
  const changes = { ...known.changes, ...fresh.changes };
  // More messages may have been missed than were read. Then the known ones are dropped: they would stand right below the new
  // ones, with a hole in between.
  const isTorn = fresh.before === undefined && (known.upTo ?? -1) < from;

  const isAhead = ({ id }: StreamComment) => (known.changes?.[id] ?? 0) > fresh.askedAt;
  const isToldOf = ({ id }: StreamComment) => id >= from && id < before;
  const replaced = new Map(known.messages.filter(isToldOf).map((message) => [message.id, message]));
  const told = fresh.messages
    .filter((message) => !isAhead(message))
    .map((message) => copyWithStructuralSharing(replaced.get(message.id), message));
  const messages = [
    ...known.messages.filter(({ id }) => id >= before),
    ...[...told, ...[...replaced.values()].filter(isAhead)].sort((one, other) => other.id - one.id),
    ...(isTorn ? [] : known.messages.filter(({ id }) => id < from)),
  ];
  const start = isTorn ? from : Math.min(from, known.from);
  const upTo = fresh.before === undefined ? fresh.upTo : known.upTo;

  const isSame =
    messages.length === known.messages.length &&
    messages.every((message, index) => message === known.messages[index]);
  if (isSame && start === known.from && upTo === known.upTo && !fresh.changes) return known;
  return {
    messages: isSame ? known.messages : messages,
    from: start,
    upTo,
    askedAt: fresh.askedAt,
    changes,
  };
}
