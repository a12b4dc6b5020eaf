import { REACTIONS } from '../content/reactions.ts';
import type { Database } from '../database.ts';
import type { Context } from '../frame.ts';
import type { CommentRow, UserRow } from '../tables.ts';
import { now } from './dates.ts';
import { found, notFound, Refusal } from './errors.ts';
import { nameOf } from './names.ts';
import { notify, takeBackNotifications } from './notify.ts';
import { hashOf } from './sessions.ts';
import { listenersOf, ownsStream, type Stream } from './streams.ts';
import { tellOfTraining } from './tellOfTraining.ts';
import { deleteUploads } from './uploads.ts';

const REACTION = 'Reaction: ';

/** A line about a message. Only the server writes of reactions: what somebody typed must not look like one. */
export function previewOf({ content, imageUrl }: Pick<CommentRow, 'content' | 'imageUrl'>) {
  if (!content && imageUrl) return 'Sent a message';
  return content.startsWith(REACTION) ? ` ${content}` : content;
}

export const reactionPreview = (reactionId: number, name: string) =>
  REACTION + JSON.stringify({ id: reactionId, name });

const isDirect = ({ program_workout_id, calendar_type }: Stream) =>
  program_workout_id === null && calendar_type === 5;

/** The kinds of notifications (`notificationEventEnum`) that tell of messages, by where these stand. */
const TYPES = {
  channel: { message: 3, replyToAuthor: 5, replyInThread: 6, like: 8, replyLike: 8 },
  direct: { message: 4, replyToAuthor: 7, replyInThread: 7, like: 9, replyLike: 9 },
  session: { message: 28, replyToAuthor: 27, replyInThread: 11, like: 15, replyLike: 12 },
};

function placeOf(stream: Stream) {
  if (isDirect(stream)) return 'direct';
  return stream.program_workout_id === null ? 'channel' : 'session';
}

/** What a tap on a notification about a message needs, for the person whom it tells. */
function metadataFor(db: Database, stream: Stream, actorId: number, message: CommentRow) {
  const teamId = stream.calendar_id;
  if (isDirect(stream)) return () => ({ teamId, userId: actorId, streamId: stream.id });
  if (stream.program_workout_id === null) return () => ({ teamId, streamId: stream.id });
  const programWorkoutId = stream.program_workout_id;
  const session = found(
    db.get<{ workout_id: number; date: string }>`
      SELECT workout_id, date FROM program_workout WHERE id = ${programWorkoutId}`,
  );
  const athletes = db.all<{ id: number }>`
    SELECT user_id AS id FROM saved_workout WHERE program_workout_id = ${programWorkoutId}
    UNION SELECT athlete_id FROM planned_session WHERE program_workout_id = ${programWorkoutId}`.map(
    ({ id }) => id,
  );
  const [thread] = message.parent_id
    ? db.all<{ user_id: number }>`SELECT user_id FROM comment WHERE id = ${message.parent_id}`
    : [];
  return (recipient: number) => {
    // Whose session it is depends on who looks: an athlete's own, and for a coach that of whoever wrote.
    const coached = () =>
      db.get<{ id: number }>`
        SELECT athlete_id AS id FROM coached_athlete
        WHERE coach_id = ${recipient} AND athlete_id IN (SELECT value FROM json_each(${athletes}))
        ORDER BY athlete_id`?.id;
    const athleteId = athletes.includes(recipient)
      ? recipient
      : ([actorId, message.user_id, thread?.user_id].find((id) => id && athletes.includes(id)) ?? coached());
    return {
      teamId,
      athleteId,
      workoutId: session.workout_id,
      programWorkoutId,
      sessionDate: session.date,
      commentId: message.parent_id ?? message.id,
    };
  };
}

const titleOfSession = (db: Database, programWorkoutId: number) =>
  db.get<{ title: string }>`
    SELECT title FROM workout WHERE id = (SELECT workout_id FROM program_workout WHERE id = ${programWorkoutId})`
    ?.title || 'a session';

function placeName(db: Database, stream: Stream) {
  if (stream.program_workout_id !== null) return titleOfSession(db, stream.program_workout_id);
  return found(db.get<{ title: string }>`SELECT title FROM team WHERE id = ${stream.calendar_id}`).title;
}

export type NewMessage = {
  content: string;
  /** Finds the name of the file that the author has uploaded for it. */
  file: () => string | null;
  parentId: number | null;
  /** By which a repeat is known, however late it comes. */
  key?: string;
};

/** Writes a message, or finds the one that was written under the same key. */
export function writeMessage(db: Database, author: UserRow, stream: Stream, message: NewMessage) {
  const key_hash = message.key && hashOf(`${author.id} ${message.key}`);
  if (key_hash) {
    const known = db.get<{
      comment_id: number;
    }>`SELECT comment_id FROM sent_comment WHERE key_hash = ${key_hash}`;
    // It may have been deleted since: then there is nothing left to send.
    if (known) return found(db.get<CommentRow>`SELECT * FROM comment WHERE id = ${known.comment_id}`).id;
  }
  const { content, parentId } = message;
  const file = message.file();
  if (!content && !file) throw new Refusal(400, 'There is nothing in this message');
  const parent =
    parentId === null
      ? undefined
      : found(
          db.get<CommentRow>`
            SELECT * FROM comment WHERE id = ${parentId} AND stream_id = ${stream.id} AND parent_id IS NULL`,
        );
  const id = db.insert('comment', {
    stream_id: stream.id,
    user_id: author.id,
    parent_id: parentId,
    content,
    imageUrl: file,
    timestamp: now(),
    sent_key: message.key ?? null,
  });
  if (key_hash) db.run`INSERT INTO sent_comment (key_hash, comment_id) VALUES (${key_hash}, ${id})`;
  markAnswered(db, author.id, stream.id);
  tellOfMessage(
    db,
    author,
    stream,
    found(db.get<CommentRow>`SELECT * FROM comment WHERE id = ${id}`),
    parent,
  );
  return id;
}

function tellOfMessage(
  db: Database,
  author: UserRow,
  stream: Stream,
  message: CommentRow,
  parent?: CommentRow,
) {
  const place = placeOf(stream);
  const types = TYPES[place];
  const metadata = metadataFor(db, stream, author.id, message);
  const where = placeName(db, stream);
  const body = previewOf(message);
  const cause = `comment ${message.id}`;
  const members = listenersOf(db, stream);
  if (!parent) {
    const title = {
      direct: nameOf(author),
      channel: `${nameOf(author)} in ${where}`,
      session: `${nameOf(author)} commented on ${where}`,
    }[place];
    notify(db, author.id, cause, members, (to) => ({
      type: types.message,
      title,
      body,
      metadata: metadata(to),
    }));
    return;
  }
  const thread = db.all<{
    user_id: number;
  }>`SELECT DISTINCT user_id FROM comment WHERE parent_id = ${parent.id}`.map(({ user_id }) => user_id);
  const listeners = [parent.user_id, ...thread].filter((id) => members.includes(id));
  notify(db, author.id, cause, listeners, (to) => ({
    type: to === parent.user_id ? types.replyToAuthor : types.replyInThread,
    title: `${nameOf(author)} replied in ${where}`,
    body,
    metadata: metadata(to),
  }));
}

/** Deletes a message with its replies, its files and what was told of them. */
export function deleteMessage(
  context: Pick<Context, 'db' | 'files'>,
  caller: UserRow,
  stream: Stream,
  id: number,
) {
  const { db } = context;
  const message = found(
    db.get<CommentRow>`SELECT * FROM comment WHERE id = ${id} AND stream_id = ${stream.id}`,
  );
  if (message.user_id !== caller.id && !ownsStream(db, caller, stream)) throw notFound();
  const gone = db.all<CommentRow>`SELECT * FROM comment WHERE id = ${id} OR parent_id = ${id}`;
  const reactions = db.all<{ id: number }>`
    SELECT id FROM reaction WHERE comment_id IN (SELECT value FROM json_each(${gone.map((row) => row.id)}))`;
  takeBackNotifications(
    db,
    ...gone.map((row) => `comment ${row.id}`),
    ...reactions.map((row) => `reaction ${row.id}`),
  );
  // This message holds the notes that a session shares: deleting it ends the sharing.
  if (message.saved_workout_id) {
    db.update('saved_workout', message.saved_workout_id, { notes_on_feed: false });
    tellOfTraining(db, caller, message.saved_workout_id);
  }
  db.run`DELETE FROM comment WHERE id = ${id}`;
  deleteUploads(
    context,
    gone.flatMap(({ imageUrl }) => (imageUrl ? [{ file: imageUrl }] : [])),
  );
}

export function addReaction(
  db: Database,
  user: UserRow,
  stream: Stream,
  commentId: number,
  reactionId: number,
) {
  const message = found(
    db.get<CommentRow>`SELECT * FROM comment WHERE id = ${commentId} AND stream_id = ${stream.id}`,
  );
  const placed = db.get`
    SELECT 1 FROM reaction WHERE comment_id = ${commentId} AND user_id = ${user.id} AND reactionId = ${reactionId}`;
  if (placed) return;
  const id = db.insert('reaction', {
    comment_id: commentId,
    stream_id: stream.id,
    user_id: user.id,
    reactionId,
    timestamp: now(),
  });
  markAnswered(db, user.id, stream.id);
  const types = TYPES[placeOf(stream)];
  const metadata = metadataFor(db, stream, user.id, message);
  const { emoji } = found(REACTIONS.find((reaction) => reaction.reactionId === reactionId));
  // An author who has left the calendar is not told.
  const listeners = listenersOf(db, stream).filter((member) => member === message.user_id);
  notify(db, user.id, `reaction ${id}`, listeners, (to) => ({
    type: message.parent_id ? types.replyLike : types.like,
    title: placeName(db, stream) || nameOf(user),
    body: reactionPreview(reactionId, nameOf(user)),
    words: `${nameOf(user)} reacted ${emoji}`,
    metadata: metadata(to),
  }));
}

export function removeReaction(db: Database, user: UserRow, id: number) {
  const removed = db.run`DELETE FROM reaction WHERE id = ${id} AND user_id = ${user.id}`;
  if (removed) takeBackNotifications(db, `reaction ${id}`);
}

export const markViewed = (db: Database, userId: number, streamId: number) =>
  db.run`INSERT INTO stream_view (stream_id, user_id, lastViewed) VALUES (${streamId}, ${userId}, ${now()})
         ON CONFLICT DO UPDATE SET lastViewed = excluded.lastViewed`;

/**
 * Whoever writes or reacts in a stream has read it, unless others have written since it was last opened: the message may
 * have waited for a signal.
 */
function markAnswered(db: Database, userId: number, streamId: number) {
  const isMissed = db.get`
    WITH seen (at) AS (
      SELECT coalesce(max(lastViewed), 0) FROM stream_view WHERE stream_id = ${streamId} AND user_id = ${userId}
    )
    SELECT 1 FROM comment, seen WHERE stream_id = ${streamId} AND user_id <> ${userId} AND timestamp > at
    UNION ALL
    SELECT 1 FROM reaction, seen WHERE stream_id = ${streamId} AND user_id <> ${userId} AND timestamp > at
    LIMIT 1`;
  if (!isMissed) markViewed(db, userId, streamId);
}
