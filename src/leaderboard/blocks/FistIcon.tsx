/*
 * Draws a single vector shape in the colour it is given.
 */
import Svg, { Path } from 'react-native-svg';

/** A clenched fist, for a like. */
export function FistIcon({ fillColor, height }: { fillColor: string; height: number }) {
  // The 88 by 88 grid of the path is scaled to a square of `height`, so 20 gives 20 by 20. Screen
  // readers skip it; the control around it needs the label.
  return (
    <Svg width={height} height={height} viewBox="0 0 88 88" aria-hidden>
      <Path
        fill={fillColor}
        d="M14 40c0-5 3-8 7-8 1-7 5-11 10-11 2 0 4 1 6 2 2-4 5-6 9-6 4 0 8 3 9 7 2-1 4-2 6-2 6 0 10 5 10 11v22c0 8-4 13-9 17v10H26V70C18 64 14 56 14 47v-7Zm14 3c-3 0-5-2-5-5-2 1-3 3-3 5v4c0 8 4 14 12 19v10h24V69c6-4 10-8 10-14V34c0-3-2-6-5-6s-5 3-5 6v5h-5V28c0-3-2-6-5-6s-5 3-5 6v11h-5V31c0-3-2-5-5-5s-5 3-5 6v6h13c6 0 10 4 10 9 0 4-3 8-7 9l-2-5c2-1 4-2 4-4 0-3-2-4-5-4H28Z"
      />
    </Svg>
  );
}
