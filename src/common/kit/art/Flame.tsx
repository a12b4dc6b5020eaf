/*
 * Draws a flame with a smaller one inside it as a single path, with no marker behind.
 */
import { Path } from 'react-native-svg';
import { Drawing } from './Drawing';

export function Flame({ size }: { size: number }) {
  return (
    <Drawing width={size}>
      <Path d="M50 8 C54 28 78 36 78 62 C78 80 66 92 50 92 S22 80 22 62 C22 48 30 42 34 32 C40 38 42 42 42 48 C50 40 52 24 50 8 Z M50 92 C40 84 42 72 50 64 C58 72 60 84 50 92" />
    </Drawing>
  );
}
