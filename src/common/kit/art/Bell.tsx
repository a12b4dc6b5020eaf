/*
 * Draws a bell with its clapper and a short arc on either side, as wide as it is high.
 */
import { Path } from 'react-native-svg';
import { Drawing } from './Drawing';

export function Bell({ size }: { size: number }) {
  return (
    <Drawing width={size} marker="rising">
      <Path d="M50 16 V22 M28 68 C34 60 32 52 33 44 C34 30 41 22 50 22 S66 30 67 44 C68 52 66 60 72 68 Z M42 76 C44 83 56 83 58 76 M18 30 C14 36 13 42 14 48 M82 30 C86 36 87 42 86 48" />
    </Drawing>
  );
}
