import type { FastifyRequest } from 'fastify';

/** The thumbnail stands beside its picture: `7.jpg`, `7.thumb.jpg`. */
export const thumbnailOf = (file: string) => file.replace(/(\.\w+)$/, '.thumb$1');

/**
 * The address of a stored file, "" when there is none. The app shows a picture only when its address
 * contains "https://", which a server on plain http therefore adds.
 */
export function fileAddress(request: FastifyRequest, file: string | null | undefined) {
  if (!file) return '';
  const address = `${request.protocol}://${request.host}/files/${file}`;
  return request.protocol === 'https' ? address : `${address}?via=https://`;
}

export const thumbnailAddress = (request: FastifyRequest, file: string | null | undefined) =>
  fileAddress(request, file && thumbnailOf(file));
