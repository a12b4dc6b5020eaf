/*
 * Draws one of a few fixed marker strokes in the highlight colour, chosen by name.
 */
import Svg, { Path } from 'react-native-svg';
import { COLORS } from '../theme';

/**
 * Round ends add half the width: the rising stroke, from 17 to 108, covers 2 to 123 and so stays
 * within 125.
 */
const STROKES = {
  rising: { d: 'M17 66 C45 58 80 50 108 34', width: 30 },
  falling: { d: 'M17 36 C45 44 80 50 108 68', width: 30 },
  scribbled: { d: 'M15 34 L106 27 L19 54 L110 48 L28 75 L104 70', width: 15 },
};

/** The marker behind a drawing, 125 wide and 100 high. */
export function MarkerStroke({ shape }: { shape: keyof typeof STROKES }) {
  const { d, width } = STROKES[shape];
  return (
    <Svg width={125} height={100} viewBox="0 0 125 100">
      <Path
        d={d}
        fill="none"
        stroke={COLORS.PRIMARY_HIGHLIGHT}
        strokeWidth={width}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
