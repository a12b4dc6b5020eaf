/*
 * Draws the demo's images as SVG and stores them in a folder as PNG files, next to GIFs and copies
 * of one video. drawPictures first collects all SVG texts under their file names, then writes
 * whatever the folder lacks. A file that exists is left as it is, so a changed drawing shows only
 * once the old file is gone. Other demo code refers to these files by name alone, so a renamed
 * drawing has to be renamed there, too.
 */
import { existsSync } from 'node:fs';
import { copyFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import sharp from 'sharp';
import { GIFS } from '../content/gifs.ts';
import { thumbnailOf } from '../rules/pictures.ts';
import { UNFINISHED } from '../rules/uploads.ts';
import { drawGif } from './gifs.ts';
import { drawText } from './lettering.ts';
import { createRandom } from './random.ts';

const MARKERS = ['#F1FD53', '#9BE7FF', '#FFC2A1', '#B9F6CA', '#D9C8FF', '#FFE08A'];

/** Line drawings in a square of 100. */
const LOGOS: { [name: string]: string } = {
  'north-high': 'M50 16 62 50 50 84 38 50Z M38 50H62 M50 16V84',
  'city-barbell': 'M12 50H88 M28 30V70 M36 36V64 M72 30V70 M64 36V64 M20 40V60 M80 40V60',
  varsity: 'M50 15 60 39 86 41 66 58 73 84 50 69 27 84 34 58 14 41 40 39Z',
  morning: 'M14 68H86 M28 68A22 22 0 0 1 72 68 M50 22V34 M20 34 28 42 M80 34 72 42 M26 80H74',
  evening: 'M64 18A34 34 0 1 0 82 66 28 28 0 0 1 64 18Z M74 26V36 M69 31H79',
  legacy: 'M50 14 80 26V50C80 68 66 80 50 86 34 80 20 68 20 50V26Z M36 50 47 61 66 39',
  base: 'M14 82H86 M24 82V64H76V82 M34 64V46H66V64 M43 46V28H57V46',
  peak: 'M10 82 40 30 54 54 64 40 90 82Z M32 44 40 50 47 42',
  'off-season':
    'M50 88V40 M50 62C30 62 22 48 22 30 40 30 50 42 50 62Z M50 50C50 34 60 22 78 22 78 40 68 50 50 50Z',
  'move-well': 'M10 40C24 22 36 22 50 40S76 58 90 40 M10 64C24 46 36 46 50 64S76 82 90 64',
  'first-5k':
    'M34 26H66A24 24 0 0 1 66 74H34A24 24 0 0 1 34 26Z M34 42H66A8 8 0 0 1 66 58H34A8 8 0 0 1 34 42Z',
  vantorix: 'M28 26 50 70 72 26 M22 38 42 24 M28 44 43 33 M78 38 58 24 M72 44 57 33',
};

/** Drawings for the featured sessions. Their pictures hold the titles, too: the app writes none beside them. */
const FEATURED: { [title: string]: string } = {
  'Hotel Room': 'M14 30V78 M14 66H86V78 M86 66V54C86 48 80 46 74 46H40V66 M20 46H34V56H20Z',
  'Ten Hard Minutes': 'M50 24A30 30 0 1 1 49.9 24Z M50 54V36 M50 54 62 60 M42 14H58 M50 14V24',
  'First Time with a Barbell': 'M10 50H90 M26 28V72 M34 36V64 M74 28V72 M66 36V64 M50 50V84 M40 84H60',
  'Rest Day': 'M66 20A32 32 0 1 0 82 64 27 27 0 0 1 66 20Z M70 30H84L70 46H84',
};

/**
 * Used both for writing the file and for the image column of the workout, so that the names can't
 * drift apart: 'Rest Day' gives titled-rest-day.png.
 */
export const featuredPicture = (title: string) => `titled-${title.toLowerCase().replaceAll(' ', '-')}.png`;

/** Sent in the demo's conversations. */
export const PHOTO = 'empty-rack.png';
const RACK =
  'M26 88V16H32V88 M74 88V16H68V88 M32 24H68 M18 88H82 M32 54H38V48 M68 54H62V48 M42 88A10 10 0 0 1 58 88';
/**
 * Both names get a copy of the same recording.
 */
export const VIDEOS = ['squat-morning.mp4', 'squat-evening.mp4'] as const;
/**
 * Resolved from the folder of this module, so that the working directory of the server doesn't
 * matter.
 */
const VIDEO = join(import.meta.dirname, 'squat.mp4');

const BARBELL = 'M22 50H78 M34 30V70 M66 30V70 M26 38V62 M74 38V62';

const HAIR = [
  'M32 42C30 20 70 20 68 42C60 34 44 34 32 42Z',
  'M31 56C24 18 76 18 69 56 M31 44C40 40 50 34 54 28 58 36 64 40 69 44',
  'M32 40C34 24 66 24 68 40 M43 25A8 8 0 1 1 57 25',
  'M32 38 38 24 46 30 52 20 58 30 66 26 68 38',
];

/**
 * The fill is turned off because SVG otherwise fills a path with black.
 */
const pen = (colour: string, width: number) =>
  `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;

const drawing = (lines: string, colour: string, width: number) =>
  `<path d="${lines}" ${pen(colour, width)}/>`;

const tile = (marker: string, lines: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" width="400" height="400">
    <rect width="100" height="100" fill="#FFFFFF"/>${drawing('M18 66C44 58 62 50 84 36', marker, 30)}${lines}
  </svg>`;

function portrait(name: string) {
  // Each portrait has a source of its own, created from the name, so its look doesn't depend on
  // which others are drawn before it.
  const random = createRandom(name);
  const face =
    'M32 42C32 66 42 72 50 72S68 66 68 42 M45 71V78 M55 71V78 M12 98C14 84 28 80 45 78 M88 98C86 84 72 80 55 78';
  // The marker is picked before the hair; swapping the two picks would change the faces.
  return tile(
    random.pick(MARKERS),
    drawing(`${face} M44 60C47 63 53 63 56 60 ${random.pick(HAIR)}`, '#050310', 2.5),
  );
}

/** Draws the pictures of people and teams that a folder lacks. */
export async function drawPictures(folder: string) {
  const drawings: { [file: string]: string } = {};
  // These are the named accounts with an image in demoAccounts. Another one that gets an image
  // there needs its name here.
  for (const name of ['sam', 'kim', 'coach', 'admin']) drawings[`${name}.png`] = portrait(name);
  for (let index = 1; index <= 12; index++) drawings[`teammate${index}.png`] = portrait(`teammate${index}`);
  for (const [name, lines] of Object.entries(LOGOS)) {
    drawings[`${name}.png`] = tile(createRandom(name).pick(MARKERS), drawing(lines, '#050310', 3));
  }
  for (const [title, lines] of Object.entries(FEATURED)) {
    const marker = createRandom(title).pick(MARKERS);
    // The drawing is shrunk to 0.66 and moved, so it covers 17 to 83 across and 2 to 68 down,
    // which leaves the bottom for the title. Scaling thins the strokes as well: 4 becomes 2.64,
    // and the 2 of the letters becomes 1.5.
    drawings[featuredPicture(title)] = tile(
      marker,
      `<g transform="translate(17 2) scale(0.66)">${drawing(lines, '#050310', 4)}</g>
      <g transform="translate(6 93) scale(0.75)" ${pen('#050310', 2)}>${drawText(title, 117)}</g>`,
    );
  }
  // Unlike the tiles, these have no background, so each theme needs lines that stand out on it.
  for (const [theme, colour] of [
    ['light', '#050310'],
    ['dark', '#e2e2e2'],
  ]) {
    // The view box trims 14 units from each side; 72 units on 96 pixels make a stroke of 6 come
    // out 8 pixels wide.
    drawings[`barbell-${theme}.png`] =
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="14 14 72 72" width="96" height="96">${drawing(BARBELL, colour, 6)}</svg>`;
  }
  drawings[PHOTO] = tile(createRandom(PHOTO).pick(MARKERS), drawing(RACK, '#050310', 3));

  // The write function gets the unfinished path, not the final one. If it throws, the final name
  // is never taken and the next call tries again.
  const add = async (file: string, write: (path: string) => Promise<unknown>) => {
    const path = join(folder, file);
    if (existsSync(path)) return;
    // The file gets its name last, so that it is there only whole.
    await write(path + UNFINISHED);
    // Both paths lie in the same folder, so this only changes the name and copies no data.
    await rename(path + UNFINISHED, path);
  };
  await Promise.all([
    ...Object.entries(drawings).map(([file, svg]) =>
      add(file, async (path) => {
        // One sharp pipeline feeds both sizes. The clone keeps the resize to 128 pixels from also
        // applying to the full picture.
        const picture = sharp(Buffer.from(svg)).png();
        // The thumbnail has to be written before the picture gets its name: add looks only for the
        // picture, so a thumbnail that failed after that would not be made up for later.
        await writeFile(join(folder, thumbnailOf(file)), await picture.clone().resize(128, 128).toBuffer());
        await writeFile(path, await picture.toBuffer());
      }),
    ),
    ...GIFS.map((gif, index) =>
      add(`gif-${gif.name}.gif`, async (path) =>
        writeFile(path, await drawGif(gif, (lines) => tile(MARKERS[index % MARKERS.length], lines))),
      ),
    ),
    ...VIDEOS.map((file) => add(file, (path) => copyFile(VIDEO, path))),
  ]);
}
