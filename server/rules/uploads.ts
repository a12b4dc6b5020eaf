import { randomBytes } from 'node:crypto';
import { createWriteStream } from 'node:fs';
import { open, rename, rm } from 'node:fs/promises';
import { join } from 'node:path';
import type { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import sharp from 'sharp';
import { Refusal } from './errors.ts';
import { thumbnailOf } from './pictures.ts';

const THUMBNAIL_SIZE = 256;

const VIDEO_BRANDS = /^(isom|iso[2-9]|mp4[12]|avc1|dash|M4V |MSNV|3gp\d)$/;

/** The ending for a file's content, whatever its sender calls it. */
function endingOf(start: Buffer) {
  const text = start.toString('latin1');
  if (text.startsWith('\xff\xd8\xff')) return 'jpg';
  if (text.startsWith('\x89PNG\r\n\x1a\n')) return 'png';
  if (text.startsWith('GIF8')) return 'gif';
  if (text.startsWith('RIFF') && text.startsWith('WEBP', 8)) return 'webp';
  if (text.startsWith('ftyp', 4)) {
    const brand = text.slice(8, 12);
    if (brand === 'qt  ') return 'mov';
    if (VIDEO_BRANDS.test(brand)) return 'mp4';
  }
  return undefined;
}

export const isVideo = (file: string) => /\.(mp4|mov)$/.test(file);

async function read(path: string) {
  const file = await open(path);
  const { buffer } = await file.read(Buffer.alloc(16), 0, 16, 0);
  await file.close();
  return buffer;
}

/**
 * Stores an upload under a name of our own and makes a square thumbnail of a picture. Returns the name.
 * The name is all that guards the file, so nobody must be able to guess it.
 */
export async function storeUpload(
  folder: string,
  upload: Readable & { truncated?: boolean },
  accepts: 'pictures' | 'all',
) {
  const name = randomBytes(16).toString('hex');
  const unfinished = join(folder, `${name}.part`);
  try {
    await pipeline(upload, createWriteStream(unfinished));
    if (upload.truncated) throw new Refusal(413, 'This file is too large');
    const ending = endingOf(await read(unfinished));
    const file = `${name}.${ending}`;
    if (!ending || (accepts === 'pictures' && isVideo(file))) {
      throw new Refusal(400, 'This kind of file is not supported');
    }
    if (!isVideo(file)) {
      await sharp(unfinished)
        .rotate()
        .resize(THUMBNAIL_SIZE, THUMBNAIL_SIZE)
        .toFile(join(folder, thumbnailOf(file)))
        .catch(() => {
          throw new Refusal(400, 'This picture cannot be read');
        });
    }
    await rename(unfinished, join(folder, file));
    return file;
  } finally {
    await rm(unfinished, { force: true });
  }
}
