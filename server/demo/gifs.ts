/*
 * Renders a line drawing as an endlessly looping GIF: still lines stay put while move places the
 * others anew for each frame, and sharp joins the frames.
 */
import sharp from 'sharp';
import type { GifDrawing } from '../content/gifs.ts';

const FRAMES = 14;
const FRAME_MS = 80;

/** Draws a loop of about a second, in the hand of the other pictures. */
export async function drawGif({ still = '', moving, move }: GifDrawing, tile: (lines: string) => string) {
  const frames = await Promise.all(
    Array.from({ length: FRAMES }, (_, index) => {
      // Runs from 0 to 13/14 and never reaches 1, which would show the first position twice in a
      // row.
      const turn = index / FRAMES;
      const place = move(turn, Math.sin(2 * Math.PI * turn));
      const lines = `<g fill="none" stroke="#050310" stroke-width="3" stroke-linecap="round" stroke-linejoin="round">
        <path d="${still}"/><path d="${moving}" transform="${place}"/></g>`;
      return sharp(Buffer.from(tile(lines)))
        .resize(220, 220)
        .png()
        .toBuffer();
    }),
  );
  return sharp(frames, { join: { animated: true } })
    .gif({ colours: 16, loop: 0, delay: frames.map(() => FRAME_MS) })
    .toBuffer();
}
