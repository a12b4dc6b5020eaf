/*
 * Draws a dumbbell lying level, then turns it 24 degrees counterclockwise about the paper's
 * centre, so its coordinates can be read and changed untilted.
 */
import { G, Path, Rect } from 'react-native-svg';
import { Drawing } from './Drawing';

export function Dumbbell({ size }: { size: number }) {
  return (
    <Drawing width={size}>
      <G transform="rotate(-24 50 50)">
        <Path d="M38 46 H62 M38 54 H62 M7 50 H13 M87 50 H93" />
        <Rect x={25} y={27} width={13} height={46} rx={4} />
        <Rect x={62} y={27} width={13} height={46} rx={4} />
        <Rect x={13} y={35} width={12} height={30} rx={4} />
        <Rect x={75} y={35} width={12} height={30} rx={4} />
      </G>
    </Drawing>
  );
}
