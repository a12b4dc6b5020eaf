/*
 * Builds comments with their replies and reactions for one reader. One query fetches the requested
 * comments and their direct replies, a second the reactions to all of these. Both meet in a map by
 * id, whose entries are then filled in place. Replies are entries of the returned map, too, so a
 * caller has to pick the ids it asked for.
 */
import type { FastifyRequest } from 'fastify';
import type { MessageReaction, StreamComment } from '@/messaging/api';
import type { Database } from '../database.ts';
import { fileAddress, thumbnailAddress } from './pictures.ts';
import { isVideo } from './uploads.ts';

type Row = {
  id: number;
  parent_id: number | null;
  user_id: number;
  content: string;
  imageUrl: string | null;
  timestamp: number;
  /**
   * Goes back to the comment's author only, as `key`.
   */
  sent_key: string | null;
  authorName: string;
  image: string | null;
};

/** A GIF of this server has the address that its sender reached it by: another device needs its own. */
const withReadersAddress = (request: FastifyRequest, content: string) =>
  content.replace(
    /(GIF: )https?:\/\/[^/\s]+\/files\/(gif-[\w-]+\.gif)\S*$/,
    (_, marker, file) => marker + fileAddress(request, file),
  );

/** Comments by id with their replies, as the caller sees them. */
export function describeComments(db: Database, request: FastifyRequest, ids: number[]) {
  // The order by id carries over to the map and to each list of replies.
  const rows = db.all<Row>`
    SELECT comment.id, parent_id, user_id, content, imageUrl, timestamp, sent_key,
      trim(name_first || ' ' || name_last) AS authorName, image
    FROM comment JOIN user ON user.id = user_id
    WHERE comment.id IN (SELECT value FROM json_each(${ids}))
      OR parent_id IN (SELECT value FROM json_each(${ids}))
    ORDER BY comment.id`;
  // Asks by the ids of the rows found, not by `ids`, so that replies get their reactions as well.
  const reactions = db.all<MessageReaction & { comment_id: number }>`
    SELECT comment_id, reaction.id, reactionId, user_id AS authorId,
      trim(name_first || ' ' || name_last) AS authorName
    FROM reaction JOIN user ON user.id = user_id
    WHERE comment_id IN (SELECT value FROM json_each(${rows.map(({ id }) => id)}))
    ORDER BY reaction.id`;

  const comments = new Map(
    rows.map((row) => [
      row.id,
      {
        id: row.id,
        content: withReadersAddress(request, row.content),
        isAuthor: row.user_id === request.user.id,
        timestamp: row.timestamp,
        authorLogo: thumbnailAddress(request, row.image),
        authorName: row.authorName,
        imageUrl: fileAddress(request, row.imageUrl),
        thumbnailUrl: row.imageUrl && !isVideo(row.imageUrl) ? thumbnailAddress(request, row.imageUrl) : '',
        replies: [] as StreamComment[],
        reactions: [] as MessageReaction[],
        ...(row.sent_key && row.user_id === request.user.id && { key: row.sent_key }),
      } satisfies StreamComment,
    ]),
  );
  for (const { comment_id, ...reaction } of reactions) comments.get(comment_id)?.reactions.push(reaction);
  // A parent holds the same object as the map, not a copy. A reply requested by its own id may
  // have no parent here; it then stands only in the map.
  for (const { id, parent_id } of rows) {
    const comment = comments.get(id);
    if (parent_id !== null && comment) comments.get(parent_id)?.replies.push(comment);
  }
  return comments;
}
