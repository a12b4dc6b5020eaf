import { type FileHandle, open } from 'node:fs/promises';
import { Refusal } from './errors.ts';

type Box = { type: string; start: number; content: number; end: number };

/** Far more than a camera writes. Each costs a look at the disk. */
const MOST_BOXES = 1000;

const NOTHING = Buffer.alloc(2 ** 16);

/** The boxes that a part of an MP4 or QuickTime file consists of. */
async function* boxesIn(file: FileHandle, start: number, end: number): AsyncGenerator<Box> {
  const header = Buffer.alloc(16);
  for (let count = 1; start + 8 <= end; count += 1) {
    if (count > MOST_BOXES) throw new Refusal(400, 'This video cannot be read');
    await file.read(header, 0, 16, start);
    const size = header.readUInt32BE();
    const isLong = size === 1;
    // A box without a size is the last one, and reaches to the end.
    const length = isLong ? Number(header.readBigUInt64BE(8)) : size || end - start;
    const content = start + (isLong ? 16 : 8);
    if (start + length < content || start + length > end) return;
    yield { type: header.toString('latin1', 4, 8), start, content, end: start + length };
    start += length;
  }
}

/**
 * Blanks what a camera wrote beside the tracks of a video, such as where it was taken. Everything else keeps its
 * place, by which the tracks find their frames.
 */
export async function blankCameraNotes(path: string) {
  const file = await open(path, 'r+');
  try {
    for await (const movie of boxesIn(file, 0, (await file.stat()).size)) {
      if (movie.type !== 'moov') continue;
      for await (const { type, start, content, end } of boxesIn(file, movie.content, movie.end)) {
        if (type !== 'udta' && type !== 'meta') continue;
        await file.write('free', start + 4, 'latin1');
        for (let at = content; at < end; at += NOTHING.length) {
          await file.write(NOTHING, 0, Math.min(NOTHING.length, end - at), at);
        }
      }
      // There is only one `moov` box. A long recording may have thousands of other boxes behind it.
      return;
    }
  } finally {
    await file.close();
  }
}
