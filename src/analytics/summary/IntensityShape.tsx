/*
 * Draws an intensity as a gauge whose needle and color both follow the value.
 */
import { Circle, Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';
import { Glyph } from './Glyph';

const HIGHEST = 10;

/**
 * 1 and 2 are green, 3 to 6 orange, 7 and up red.
 */
const getColor = (intensity: number) => {
  if (intensity === 0) return COLORS.LIGHT_GRAY;
  return intensity < 3 ? COLORS.GREEN_CYAN : intensity < 7 ? COLORS.NEON_ORANGE : COLORS.RED;
};

/** A gauge from 0 to 10. What is no whole number counts as 0. */
export function IntensityShape({ intensity }: { intensity: number | string }) {
  const value = Number.isInteger(intensity) ? Number(intensity) : 0;
  // Half a turn from left to right: 0 points left, 5 straight up to (24, 15), 10 right. The sine
  // is subtracted because y grows downwards in SVG.
  const angle = Math.PI * (1 - value / HIGHEST);
  const needle = { x: 24 + 13 * Math.cos(angle), y: 28 - 13 * Math.sin(angle) };
  return (
    <Glyph color={getColor(value)}>
      <Path d="M10.5 41.4A22 22 0 1 1 37.5 41.4" />
      <Circle cx={24} cy={28} r={1.5} />
      <Path d={`M24 28L${needle.x} ${needle.y}`} />
    </Glyph>
  );
}
