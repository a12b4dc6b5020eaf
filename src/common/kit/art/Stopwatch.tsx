/*
 * Draws a stopwatch around 50 57: the case, the hub and the start of the hand share that centre,
 * and must move together.
 */
import { Circle, Path } from 'react-native-svg';
import { Drawing } from './Drawing';

export function Stopwatch({ size }: { size: number }) {
  return (
    <Drawing width={size}>
      <Circle cx={50} cy={57} r={32} />
      <Path d="M42 11 H58 M50 11 V25 M75 30 L80 25" />
      <Path d="M50 34 V38 M50 76 V80 M27 57 H31 M69 57 H73" />
      <Path d="M50 57 L63 44" />
      <Circle cx={50} cy={57} r={3} />
    </Drawing>
  );
}
