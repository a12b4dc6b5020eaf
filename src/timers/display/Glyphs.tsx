/*
 * Draws the start, reset, pause and resume signs as vector paths. Each passes its `size` to
 * `Drawing` as the width, while the coordinates stay fixed around a centre near 50, 50.
 */
import { Circle, Path } from 'react-native-svg';
import { Drawing } from '@/common/kit/art/Drawing';

type GlyphProps = { size: number };

export function StartGlyph({ size }: GlyphProps) {
  return (
    <Drawing width={size} marker="rising">
      <Path d="M34 22 C34 19 37 18 39 19 L77 47 C79 48 79 51 77 53 L39 81 C37 82 34 81 34 78 Z" />
    </Drawing>
  );
}

export function ResetGlyph({ size }: GlyphProps) {
  return (
    <Drawing width={size}>
      <Path d="M27 33 A31 31 0 1 1 19 52 M27 14 V34 H47" />
    </Drawing>
  );
}

/**
 * Has the same circle as `ResumeGlyph`, so only the inner sign changes when one replaces the
 * other.
 */
export function PauseGlyph({ size }: GlyphProps) {
  return (
    <Drawing width={size}>
      <Circle cx={50} cy={50} r={42} />
      <Path d="M40 34 V66 M60 34 V66" />
    </Drawing>
  );
}

export function ResumeGlyph({ size }: GlyphProps) {
  return (
    <Drawing width={size}>
      <Circle cx={50} cy={50} r={42} />
      <Path d="M42 33 L67 50 L42 67 Z" />
    </Drawing>
  );
}
