/*
 * Sends a message into a stream and answers with its full description. The stream is resolved for
 * the caller first; writeMessage then gets the content, the parent, an idempotency key if the
 * request has one, and a callback that checks the attached picture. The id that comes back is read
 * again through describeMessage.
 */
import { Type } from '@fastify/type-provider-typebox';
import type { FastifyRequest } from 'fastify';
import type { StreamComment } from '@/messaging/api';
import type { Database } from '../database.ts';
import type { UserRow } from '../tables.ts';
import { describeComments } from './comments.ts';
import { found, Refusal } from './errors.ts';
import { Line, Text } from './inputs.ts';
import { writeMessage } from './messages.ts';
import { streamFor } from './streams.ts';

export const Message = Type.Object({
  type: Type.Integer({ minimum: 0, maximum: 1 }),
  content: Text,
  photo_url: Type.Optional(Type.Union([Line, Type.Null()])),
});

/** The caller's own upload, by the address that the upload was answered with. */
function fileFor(db: Database, user: UserRow, { type, photo_url }: Type.Static<typeof Message>) {
  if (type !== 1) return null;
  // Only the name counts, not what surrounds it: "/files/ab-1.jpg?x=2" gives "ab-1.jpg".
  const file = photo_url?.match(/\/files\/([\w-]+\.\w+)/)?.[1] ?? '';
  const isOwn = db.get`SELECT 1 FROM upload WHERE file = ${file} AND user_id = ${user.id}`;
  // One picture goes with one message: it is deleted with it.
  const isUsed = db.get`SELECT 1 FROM comment WHERE imageUrl = ${file} UNION SELECT 1 FROM user WHERE image = ${file}`;
  if (!isOwn || isUsed) throw new Refusal(400, 'This file is no longer there. Please attach it again.');
  return file;
}

export const describeMessage = (db: Database, request: FastifyRequest, id: number): StreamComment =>
  found(describeComments(db, request, [id]).get(id));

/** Sends one message; a repeat finds the one that was sent. */
export function sendMessage(
  db: Database,
  request: FastifyRequest,
  streamId: number,
  body: Type.Static<typeof Message>,
  parentId: number | null,
) {
  const { user, headers } = request;
  const stream = streamFor(db, user, streamId);
  const key = headers['idempotency-key'];
  const id = writeMessage(db, user, stream, {
    content: body.content,
    // A function, not a value: the picture of a repeat is already used by the first message, so
    // checking it here, before writeMessage runs, would refuse the repeat.
    file: () => fileFor(db, user, body),
    parentId,
    ...(key && { key: String(key) }),
  });
  return describeMessage(db, request, id);
}
