/*
 * Draws a marker stroke with its own colour and width, then the books, whose lines take theirs
 * from Drawing.
 */
import { Path } from 'react-native-svg';
import { COLORS } from '../theme';
import { Drawing } from './Drawing';

/** Training books on a shelf, one leaning. */
export function Library({ size }: { size: number }) {
  return (
    <Drawing size={size}>
      <Path d="M12 66 C36 58 64 52 90 46" stroke={COLORS.PRIMARY_HIGHLIGHT} strokeWidth={26} />
      <Path d="M10 84 H90 M18 84 V22 H34 V84 M34 32 H50 V84 M60 84 L50 36 L65 32 L78 80 M18 36 H34 M34 68 H50" />
    </Drawing>
  );
}
