import { writeFile } from 'node:fs/promises';
import sharp, { type Sharp } from 'sharp';
import { Refusal } from './errors.ts';

const THUMBNAIL_SIZE = 256;

/** Phones shrink a picture to this before they send it. Browsers send it as it is. */
const LONGEST_SIDE = 2048;

/** Of all frames together. Phones take photos of up to 108 million. */
const MOST_PIXELS = 120_000_000;

const readable = <Result>(work: Promise<Result>) =>
  work.catch(() => {
    throw new Refusal(400, 'This picture cannot be read');
  });

/** What the header says, before anything is decoded. `start`: the first bytes of the file. */
async function sizeOf(path: string, start: Buffer) {
  const { format, width, height, pages = 1 } = await readable(sharp(path).metadata());
  if (format !== 'gif') return { format, width, height, pages };
  // Browsers draw the whole screen that a GIF asks for, however small its frames are.
  const [screenWidth, screenHeight] = [start.readUInt16LE(6), start.readUInt16LE(8)];
  return { format, width: Math.max(width, screenWidth), height: Math.max(height, screenHeight), pages };
}

const redraw = (picture: Sharp) =>
  picture
    .autoOrient()
    .resize({ width: LONGEST_SIDE, height: LONGEST_SIDE, fit: 'inside', withoutEnlargement: true })
    .keepIccProfile()
    .jpeg({ quality: 90, force: false })
    .gif({ effort: 1, force: false })
    .toBuffer();

async function convert(path: string, start: Buffer, thumbnailPath: string) {
  const { format, width, height, pages } = await sizeOf(path, start);
  if (width * height * pages > MOST_PIXELS) throw new Refusal(413, 'This picture is too large');
  // Redrawing removes the place where a picture was taken, which cameras write into it. GIFs come from no camera.
  const isFine = format === 'gif' && Math.max(width, height) <= LONGEST_SIDE;
  const picture = isFine ? path : await readable(redraw(sharp(path, { animated: true })));
  const thumbnail = sharp(picture).resize(THUMBNAIL_SIZE, THUMBNAIL_SIZE);
  await writeFile(thumbnailPath, await readable(thumbnail.toBuffer()));
  if (picture !== path) await writeFile(path, picture);
}

let lastConversion: Promise<unknown> = Promise.resolve();

/**
 * Brings a picture to the size in which the app sends it, and makes a square thumbnail. One after the other, for each
 * takes much memory.
 */
export function convertPicture(path: string, start: Buffer, thumbnailPath: string) {
  const conversion = lastConversion.then(() => convert(path, start, thumbnailPath));
  lastConversion = conversion.catch(() => {});
  return conversion;
}
