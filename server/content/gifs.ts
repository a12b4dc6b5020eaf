/** What stands in for a GIF service: drawings of our own, which `server/demo/gifs.ts` makes. */
export type GifDrawing = {
  /** The file is `gif-<name>.gif`. */
  name: string;
  title: string;
  /** What people search for when they mean it. */
  tags: string;
  /** Lines in a square of 100. */
  still?: string;
  /**
   * Required, unlike `still`: SVG path data in the same square of 100, to which the transform from
   * `move` applies.
   */
  moving: string;
  /** Where the moving lines are at a moment of the loop: `turn` runs from 0 to 1, `wave` between -1 and 1. */
  move: (turn: number, wave: number) => string;
};

/**
 * Each `move` returns an SVG transform. There y grows downwards, so a negative shift lifts, and
 * positive angles turn clockwise. In a list of transforms the last one acts first.
 */
export const GIFS: GifDrawing[] = [
  {
    name: 'barbell',
    title: 'A barbell goes up',
    tags: 'lift strong heavy deadlift clean weight go',
    still: 'M18 86H82',
    moving: 'M18 50H82 M28 34V66 M22 40V60 M72 34V66 M78 40V60',
    // At wave 1 the bar rises from y 50 to 38, at -1 it sinks to 62. The plates then end at 78,
    // still above the floor at 86.
    move: (_, wave) => `translate(0 ${-12 * wave})`,
  },
  {
    name: 'thumb',
    title: 'Thumbs up',
    tags: 'yes ok good nice like agree',
    moving:
      'M26 46H38V80H26Z M38 50 50 24C58 22 60 30 58 38L56 46H74C80 46 80 54 75 55 80 57 79 64 74 65 78 68 76 74 71 74 74 78 71 82 66 82H46L38 78',
    move: (_, wave) => `rotate(${8 * wave} 40 80)`,
  },
  {
    name: 'trophy',
    title: 'The trophy is yours',
    tags: 'win winner first record pr best champion congratulations',
    still: 'M12 40 20 44 M88 40 80 44 M22 18 28 24 M78 18 72 24',
    moving:
      'M36 22H64V42C64 54 58 60 50 60S36 54 36 42Z M36 28H26C26 42 30 46 37 46 M64 28H74C74 42 70 46 63 46 M50 60V72 M38 78H62L58 72H42Z',
    // The absolute value makes it hop twice in a wave, 5 up at both 1 and -1, while the tilt
    // changes sides. The pivot is the middle of its foot.
    move: (_, wave) => `translate(0 ${-5 * Math.abs(wave)}) rotate(${5 * wave} 50 78)`,
  },
  {
    name: 'flame',
    title: 'On fire',
    tags: 'fire hot streak burn lit',
    still: 'M30 88H70',
    moving:
      'M50 82C34 82 26 70 30 56 33 46 42 42 42 24 54 30 58 42 57 50 61 48 63 44 63 40 72 50 76 60 71 70 67 79 60 82 50 82Z M50 82C43 82 40 75 43 69 45 64 50 62 50 55 56 60 60 68 57 75 55 80 53 82 50 82',
    // Scaling works from the corner of the square, so the base is moved there first and back
    // afterwards; otherwise the flame would drift. At wave 1 it is 0.95 as wide and 1.09 as tall,
    // with its foot still at y 82.
    move: (_, wave) => `translate(50 82) scale(${1 - 0.05 * wave} ${1 + 0.09 * wave}) translate(-50 -82)`,
  },
  {
    name: 'heart',
    title: 'A heart beats',
    tags: 'love thanks heart cardio beat',
    moving: 'M50 80C24 60 18 48 22 36 27 22 44 24 50 38 56 24 73 22 78 36 82 48 76 60 50 80Z',
    move: (_, wave) => {
      // The negative half of the wave counts as 0, so the heart swells to 1.12 and then rests at
      // its own size.
      const scale = 1 + 0.12 * Math.max(0, wave);
      return `translate(50 52) scale(${scale}) translate(-50 -52)`;
    },
  },
  {
    name: 'clock',
    title: 'The clock is running',
    tags: 'time late hurry rest wait soon',
    still: 'M50 24A30 30 0 1 1 49.9 24Z M42 14H58 M50 14V24 M74 28 79 23',
    moving: 'M50 54V32',
    // Uses `turn`, as the hand must go round one way: 0.25 gives 90 degrees, and 360 looks like 0,
    // so the loop closes without a jump.
    move: (turn) => `rotate(${360 * turn} 50 54)`,
  },
  {
    name: 'coffee',
    title: 'Coffee first',
    tags: 'coffee morning tired early wake tea',
    still: 'M26 50H68V70C68 80 62 84 54 84H40C32 84 26 80 26 70Z M68 56H76C82 56 82 70 74 70H68',
    moving: 'M36 42C32 36 40 32 36 26 M47 42C43 36 51 32 47 26 M58 42C54 36 62 32 58 26',
    move: (_, wave) => `translate(${2 * wave} ${-3 * wave})`,
  },
  {
    name: 'rest',
    title: 'Rest day',
    tags: 'sleep tired night rest recovery bed zzz',
    still: 'M44 34A28 28 0 1 0 70 70 25 25 0 0 1 44 34Z',
    moving: 'M58 44H68L58 56H68 M74 24H86L74 38H86',
    move: (_, wave) => `translate(${2 * wave} ${-5 * wave})`,
  },
  {
    name: 'kettlebell',
    title: 'A kettlebell swings',
    tags: 'kettlebell swing strong gym',
    still: 'M30 14H70',
    moving: 'M50 14V34 M40 50C36 34 42 34 50 34S64 34 60 50 M50 46A18 18 0 1 1 49.9 46Z M42 80H58',
    // Pivots where the handle's line meets the bar, at 50 14, so the top stays attached while the
    // weight swings 24 degrees to either side.
    move: (_, wave) => `rotate(${24 * wave} 50 14)`,
  },
  {
    name: 'plate',
    title: 'Another plate, please',
    tags: 'plate weight more add heavy roll',
    still: 'M10 82H90',
    moving: 'M50 34A24 24 0 1 1 49.9 34Z M50 52A6 6 0 1 1 49.9 52Z M50 40V46 M36 66 41 63 M64 66 59 63',
    // The two numbers belong together: 48 degrees on a radius of 24 is an arc of about 20, the
    // distance it shifts, so the plate rolls without slipping.
    move: (_, wave) => `translate(${20 * wave} 0) rotate(${48 * wave} 50 58)`,
  },
  {
    name: 'snail',
    title: 'Legs like a snail',
    tags: 'slow sore legs tired doms snail',
    still: 'M8 80H92',
    moving:
      'M26 78H72C80 78 84 70 82 58 M82 58 78 48 M82 58 88 49 M46 42A18 18 0 1 1 45.9 42Z M46 52A8 8 0 1 0 54 60C54 66 50 69 45 69 M26 78C22 78 22 74 28 72',
    // The feeler that ends at x 88 gets as far as 94, still inside the square.
    move: (_, wave) => `translate(${6 * wave} 0)`,
  },
  {
    name: 'hello',
    title: 'A hand waves',
    tags: 'hi hello hey bye wave welcome',
    still: 'M16 40C12 46 12 52 15 58 M86 40C90 46 90 52 87 58',
    moving:
      'M36 84C32 76 24 66 24 58 27 54 32 58 36 62V28C36 23 43 23 43 28V50 22C43 17 50 17 50 22V50 24C50 19 57 19 57 24V52 32C57 27 64 27 64 32V64C64 74 62 80 58 84Z',
    move: (_, wave) => `rotate(${14 * wave} 48 84)`,
  },
];
