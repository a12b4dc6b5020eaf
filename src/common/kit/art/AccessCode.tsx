/*
 * Draws three asterisks above a line on a rounded slip; the height is nine tenths of `size`, as on
 * the 100 by 90 paper.
 */
import { Path, Rect } from 'react-native-svg';
import { Drawing } from './Drawing';

/** A slip of paper with a code on it. */
export function AccessCode({ size }: { size: number }) {
  return (
    <Drawing width={size} height={size * 0.9} paper={[100, 90]} marker="scribbled">
      <Rect x={10} y={22} width={80} height={48} rx={6} />
      <Path d="M26 40 V52 M21 43 L31 49 M31 43 L21 49 M50 40 V52 M45 43 L55 49 M55 43 L45 49 M74 40 V52 M69 43 L79 49 M79 43 L69 49 M20 61 H80" />
    </Drawing>
  );
}
