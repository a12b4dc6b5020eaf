/*
 * Draws the bar, body and legs as one path and the head as a circle, all symmetrical about x = 26,
 * the middle of the 52-unit paper.
 */
import { Circle, Path } from 'react-native-svg';
import { Drawing } from './Drawing';

/** Somebody with a bar overhead. */
export function Lifter({ height, width }: { height: number; width: number }) {
  return (
    <Drawing width={width} height={height} paper={[52, 40]} marker="rising">
      <Path d="M6 7H46M8 1.5V12.5M11.5 3V11M44 1.5V12.5M40.5 3V11M17 7 20 16.5H32L35 7M20.5 17 22 26H30L31.5 17M22 26 19 32 20.5 38M30 26 33 32 31.5 38M17.5 38H22M30 38H34.5" />
      <Circle cx={26} cy={11.5} r={3} />
    </Drawing>
  );
}
