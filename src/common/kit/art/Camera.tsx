/*
 * Draws a camera with two circles as its lens; the height follows from the paper's proportions, so
 * a width of 150 gives 130.
 */
import { Circle, Path } from 'react-native-svg';
import { Drawing } from './Drawing';

export function Camera({ width }: { width: number }) {
  return (
    <Drawing width={width} height={(width * 65) / 75} paper={[75, 65]} marker="scribbled">
      <Path d="M12 18 H24 L29 10 H46 L51 18 H63 C66 18 68 20 68 23 V50 C68 53 66 55 63 55 H12 C9 55 7 53 7 50 V23 C7 20 9 18 12 18 Z M58 26 H61" />
      <Circle cx={37.5} cy={36} r={12} />
      <Circle cx={37.5} cy={36} r={6} />
    </Drawing>
  );
}
