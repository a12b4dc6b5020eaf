import { join, resolve } from 'node:path';
import sharp from 'sharp';

// Draws the app's icons and the splash into "assets/icon". After a change: `npx node scripts/makeIcons.ts`.
const folder = resolve(import.meta.dirname, '../assets/icon');

const BLACK = '#050310';
const WHITE = '#ffffff';
const HIGHLIGHT = '#f1fd53';
/** Lets white lines stand out. */
const DARK_HIGHLIGHT = '#a39b0c';

type Look = {
  bar: string;
  marker?: string;
  ground?: string;
  /** The side of the picture; the drawing is 80 wide. */
  paper: number;
  /** The radius of a ground that no launcher rounds. */
  corner?: number;
};

/** The bent barbell of `Logo`, steeper and bolder, so that it fills a square and still shows at a tab's size. */
function draw({ bar, marker, ground, paper, corner = 0 }: Look) {
  const edge = (100 - paper) / 2;
  const place = `x="${edge}" y="${edge}" width="${paper}" height="${paper}"`;
  return `
    <svg xmlns="http://www.w3.org/2000/svg" viewBox="${edge} ${edge} ${paper} ${paper}"
      fill="none" stroke-linecap="round" stroke-linejoin="round">
      ${ground ? `<rect ${place} rx="${corner}" fill="${ground}"/>` : ''}
      ${marker ? `<path d="M19 68c20-4 42-6 62-5" stroke="${marker}" stroke-width="20"/>` : ''}
      <path d="M24 17 50 83 76 17M13 29 41 18M20 38 41 29.5M87 29 59 18M80 38 59 29.5"
        stroke="${bar}" stroke-width="6"/>
    </svg>`;
}

// A launcher may cut away all of an adaptive icon but a circle two thirds as wide.
const ADAPTIVE = 168;

const pictures: [name: string, size: number, look: Look][] = [
  ['icon', 1024, { bar: BLACK, marker: HIGHLIGHT, ground: WHITE, paper: 120 }],
  ['icon-dark', 1024, { bar: WHITE, marker: DARK_HIGHLIGHT, paper: 120 }],
  ['icon-tinted', 1024, { bar: WHITE, marker: '#666666', ground: '#000000', paper: 120 }],
  ['adaptive-foreground', 1024, { bar: BLACK, marker: HIGHLIGHT, paper: ADAPTIVE }],
  ['adaptive-monochrome', 1024, { bar: WHITE, paper: ADAPTIVE }],
  ['splash', 800, { bar: BLACK, marker: HIGHLIGHT, paper: 100 }],
  ['splash-dark', 800, { bar: WHITE, marker: DARK_HIGHLIGHT, paper: 100 }],
  ['favicon', 96, { bar: BLACK, marker: HIGHLIGHT, ground: WHITE, paper: 100, corner: 18 }],
];

for (const [name, size, look] of pictures) {
  await sharp(Buffer.from(draw(look)))
    .resize(size)
    .png({ palette: true, colours: 64 })
    .toFile(join(folder, `${name}.png`));
}
