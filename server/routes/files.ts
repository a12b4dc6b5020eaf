import multipart from '@fastify/multipart';
import { Type } from '@fastify/type-provider-typebox';
import type { FastifyRequest } from 'fastify';
import type { UploadedFile } from '@/core/server/upload';
import type { Routes } from '../frame.ts';
import { ownOnly } from '../rules/access.ts';
import { notFound, Refusal } from '../rules/errors.ts';
import { Id } from '../rules/inputs.ts';
import { fileAddress, thumbnailAddress } from '../rules/pictures.ts';
import { deleteUploads, isVideo, storeUpload } from '../rules/uploads.ts';

const MEGABYTE = 2 ** 20;
const PICTURE_SIZE = 20 * MEGABYTE;
const VIDEO_SIZE = 1000 * MEGABYTE;

export const fileRoutes: Routes = (app, context) => {
  const { db, files } = context;
  app.register(multipart, { limits: { files: 1, fields: 10 } });
  app.addHook('onResponse', async ({ raw }) => {
    // What is left of a refused upload has to be read, or the next call on this connection waits for ever.
    raw.unpipe();
    raw.resume();
  });

  /** The file that a call brings. */
  async function partOf(request: FastifyRequest, fileSize: number) {
    try {
      return request.isMultipart() && (await request.file({ limits: { fileSize } }));
    } catch {
      return undefined;
    }
  }

  async function receive(request: FastifyRequest, accepts: 'pictures' | 'all', fileSize: number) {
    const part = await partOf(request, fileSize);
    if (!part) throw new Refusal(400, 'There is no file');
    const file = await storeUpload(files, part.file, accepts);
    db.run`INSERT INTO upload (file, user_id) VALUES (${file}, ${request.user.id})`;
    return file;
  }

  const addressesOf = (request: FastifyRequest, file: string): UploadedFile => ({
    fullPath: fileAddress(request, file),
    ...(!isVideo(file) && { thumbFullPath: thumbnailAddress(request, file) }),
    rotation: 0,
  });

  const User = Type.Object({ id: Id });
  app.post('/v5/users/:id/profileImage', { schema: { params: User } }, async (request) => {
    const { user, params } = request;
    ownOnly(user, params.id);
    const image = await receive(request, 'pictures', PICTURE_SIZE);
    // The account may have been deleted during the upload: then no picture of the person is kept.
    if (!db.get`SELECT 1 FROM user WHERE id = ${user.id} AND disabled_at IS NULL`) {
      deleteUploads(context, [{ file: image }]);
      throw notFound();
    }
    const former = db.all<{ file: string }>`
      SELECT file FROM upload JOIN user ON user.id = user_id AND image = file WHERE user.id = ${user.id}`;
    db.update('user', user.id, { image });
    deleteUploads(context, former);
    return addressesOf(request, image);
  });

  const Kind = Type.Object({ type: Type.Union([Type.Literal('feed'), Type.Literal('video')]) });
  app.post('/1.0/utility/files', { schema: { querystring: Kind } }, async (request) => {
    const size = request.query.type === 'video' ? VIDEO_SIZE : PICTURE_SIZE;
    return addressesOf(request, await receive(request, 'all', size));
  });
};
