/*
 * Draws a kettlebell as four paths on the shared Drawing sheet; the caller gives just a width, and
 * no marker is asked for.
 */
import { Path } from 'react-native-svg';
import { Drawing } from './Drawing';

export function Kettlebell({ size }: { size: number }) {
  return (
    <Drawing width={size}>
      <Path d="M36 44 C26 50 21 58 21 67 C21 76 26 84 33 88 L67 88 C74 84 79 76 79 67 C79 58 74 50 64 44" />
      <Path d="M36 44 C27 28 32 13 50 13 C68 13 73 28 64 44" />
      <Path d="M43 40 C38 29 41 22 50 22 C59 22 62 29 57 40 C52 39 48 39 43 40 Z" />
      <Path d="M31 69 C31 62 33 58 38 54" />
    </Drawing>
  );
}
