import { type FileHandle, open } from 'node:fs/promises';

type Box = { type: string; start: number; content: number; end: number };

const NOTHING = Buffer.alloc(2 ** 16);

/** The boxes that a part of an MP4 or QuickTime file consists of. */
async function* boxesIn(file: FileHandle, start: number, end: number): AsyncGenerator<Box> {
  const header = Buffer.alloc(16);
  while (start + 8 <= end) {
    await file.read(header, 0, 16, start);
    const size = header.readUInt32BE();
    const isLong = size === 1;
    // Without a size it is the last one.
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
    }
  } finally {
    await file.close();
  }
}
