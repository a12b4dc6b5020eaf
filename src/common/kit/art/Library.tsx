import { Path } from 'react-native-svg';
import { Drawing } from './Drawing';

/** Training books on a shelf, one leaning. */
export function Library({ size }: { size: number }) {
  return (
    <Drawing width={size} marker="rising">
      <Path d="M10 84 H90 M18 84 V22 H34 V84 M34 32 H50 V84 M60 84 L50 36 L65 33 L75 81 Z M18 36 H34 M34 68 H50" />
    </Drawing>
  );
}
