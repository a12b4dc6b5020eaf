/*
 * Draws a dial under a weighing pan; the needle starts at 50 58, the centre that the dial and its
 * small hub share, so all three move together.
 */
import { Circle, Path } from 'react-native-svg';
import { Drawing } from './Drawing';

/** What shows a weight. */
export function Scales({ size }: { size: number }) {
  return (
    <Drawing width={size} marker="rising">
      <Circle cx={50} cy={58} r={28} />
      <Path d="M50 58 L64 46 M50 34 V39 M26 58 H31 M69 58 H74 M33 41 L36.5 44.5 M67 41 L63.5 44.5 M30 78 L22 90 H78 L70 78 M16 14 H84 M16 14 C18 22 32 24 50 24 S82 22 84 14 M50 24 V30" />
      <Circle cx={50} cy={58} r={3} />
    </Drawing>
  );
}
