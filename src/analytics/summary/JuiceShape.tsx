import { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';
import { Glyph } from './Glyph';

const COLORS_OF_SCORES = [COLORS.LIGHT_GRAY, COLORS.PINK_RED, COLORS.NEON_ORANGE];

/** How high the drop is filled, from its lower end up. */
const LEVELS = [0, 0, 1 / 3, 2 / 3, 0.85, 1];

const DROP = { top: 4, bottom: 45 };

/** A drop with a scale: the readier, the fuller. */
export function JuiceShape({ readiness }: { readiness: number }) {
  const score = Math.min(5, Math.floor(readiness));
  const color = COLORS_OF_SCORES[score] ?? COLORS.GREEN_CYAN;
  const surface = DROP.bottom - LEVELS[score] * (DROP.bottom - DROP.top);
  return (
    <Glyph color={color}>
      <Path d={DROP_PATH} />
      {LEVELS[score] > 0 && <Path d={getFilling(surface)} fill={color} stroke="none" />}
      <Path d="M40 8h6M42 17h4M40 26h6M42 35h4M40 44h6" strokeWidth={2.5} />
    </Glyph>
  );
}

const DROP_PATH = 'M18 4C18 4 4 20 4 31A14 14 0 0 0 32 31C32 20 18 4 18 4Z';

/** Half the width of the drop at a height: it opens towards a circle. */
const getReach = (y: number) =>
  y >= 31 ? Math.sqrt(Math.max(0, 14 ** 2 - (y - 31) ** 2)) : 14 * ((y - DROP.top) / 27) ** 0.8;

function getFilling(surface: number) {
  const heights = Array.from({ length: 21 }, (_, step) => surface + (step * (DROP.bottom - surface)) / 20);
  const right = heights.map((y) => `${18 + getReach(y)},${y}`);
  const left = heights.map((y) => `${18 - getReach(y)},${y}`).reverse();
  return `M${[...right, ...left].join('L')}Z`;
}
