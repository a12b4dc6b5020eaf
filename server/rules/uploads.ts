import { randomBytes } from 'node:crypto';
import { createWriteStream, readdirSync, rmSync, statSync } from 'node:fs';
import { open, rename } from 'node:fs/promises';
import { join } from 'node:path';
import type { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import type { Context } from '../frame.ts';
import { convertPicture } from './convertPicture.ts';
import { Refusal, tryEach } from './errors.ts';
import { thumbnailOf } from './pictures.ts';
import { blankCameraNotes } from './videos.ts';

/** The ending of a file that is still being received. It must not be served. */
export const UNFINISHED = '.part';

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

async function receive(upload: Readable & { truncated?: boolean }, path: string) {
  try {
    await pipeline(upload, createWriteStream(path));
  } catch (error) {
    // A fault of the server's disk says nothing about the upload.
    if ((error as NodeJS.ErrnoException).syscall) throw error;
    throw new Refusal(400, 'The file did not arrive whole');
  }
  if (upload.truncated) throw new Refusal(413, 'This file is too large');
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
  const unfinished = join(folder, name + UNFINISHED);
  try {
    await receive(upload, unfinished);
    const start = await read(unfinished);
    const ending = endingOf(start);
    const file = `${name}.${ending}`;
    if (!ending || (accepts === 'pictures' && isVideo(file))) {
      throw new Refusal(400, 'This kind of file is not supported');
    }
    if (isVideo(file)) await blankCameraNotes(unfinished);
    else await convertPicture(unfinished, start, join(folder, thumbnailOf(file)));
    await rename(unfinished, join(folder, file));
    return file;
  } catch (error) {
    for (const left of readdirSync(folder).filter((file) => file.startsWith(name))) {
      rmSync(join(folder, left), { force: true });
    }
    throw error;
  }
}

/** Deletes files that people have sent, with their thumbnails. */
export function deleteUploads({ db, files }: Pick<Context, 'db' | 'files'>, uploads: { file: string }[]) {
  for (const { file } of uploads) {
    for (const name of [file, thumbnailOf(file)]) rmSync(join(files, name), { force: true });
    db.run`DELETE FROM upload WHERE file = ${file}`;
  }
}

const HOUR = 3_600_000;
const WEEK = 7 * 24 * HOUR;

const isOlder = (path: string, milliseconds: number) => {
  const file = statSync(path, { throwIfNoEntry: false });
  return !file || Date.now() - file.mtimeMs > milliseconds;
};

/** Deletes what a server that was killed had not received whole. */
export function deleteUnfinishedUploads({ files }: Pick<Context, 'files'>) {
  const unfinished = readdirSync(files).filter((file) => file.endsWith(UNFINISHED));
  tryEach(unfinished, (name) => {
    const path = join(files, name);
    // Another server may be receiving a younger one.
    if (isOlder(path, HOUR)) rmSync(path, { force: true });
  });
}

/** Deletes what was attached to a message that was never sent, after four weeks: it may still be waiting for a signal. */
export function deleteUnusedUploads(storage: Pick<Context, 'db' | 'files'>) {
  const unused = storage.db.all<{ file: string }>`
    SELECT file FROM upload WHERE file NOT IN (
      SELECT imageUrl FROM comment WHERE imageUrl IS NOT NULL
      UNION ALL SELECT image FROM user WHERE image IS NOT NULL
    )`;
  tryEach(
    unused.filter(({ file }) => isOlder(join(storage.files, file), 4 * WEEK)),
    (upload) => deleteUploads(storage, [upload]),
  );
}
