import multipart from '@fastify/multipart';
import { Type } from '@fastify/type-provider-typebox';
import type { FastifyRequest } from 'fastify';
import type { UploadedFile } from '@/core/client';
import type { Routes } from '../frame.ts';
import { ownOnly } from '../rules/access.ts';
import { Refusal } from '../rules/errors.ts';
import { Id } from '../rules/inputs.ts';
import { fileAddress, thumbnailAddress } from '../rules/pictures.ts';
import { isVideo, storeUpload } from '../rules/uploads.ts';

const MEGABYTE = 2 ** 20;
const PICTURE_SIZE = 20 * MEGABYTE;
const VIDEO_SIZE = 1000 * MEGABYTE;

export const fileRoutes: Routes = (app, { db, files }) => {
  app.register(multipart, { limits: { files: 1, fields: 10 } });

  async function receive(request: FastifyRequest, accepts: 'pictures' | 'all', fileSize: number) {
    const part = request.isMultipart() && (await request.file({ limits: { fileSize } }));
    if (!part) throw new Refusal(400, 'There is no file');
    return storeUpload(files, part.file, accepts);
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
    db.update('user', user.id, { image });
    return addressesOf(request, image);
  });

  const Kind = Type.Object({ type: Type.Union([Type.Literal('feed'), Type.Literal('video')]) });
  app.post('/1.0/utility/files', { schema: { querystring: Kind } }, async (request) => {
    const size = request.query.type === 'video' ? VIDEO_SIZE : PICTURE_SIZE;
    return addressesOf(request, await receive(request, 'all', size));
  });
};
