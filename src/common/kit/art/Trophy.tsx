/*
 * Draws a cup on a 96 by 76 paper; the height follows from the width in the same ratio, so 48
 * gives 38.
 */
import { Path } from 'react-native-svg';
import { Drawing } from './Drawing';

export function Trophy({ width }: { width: number }) {
  return (
    <Drawing width={width} height={(width * 38) / 48} paper={[96, 76]} marker="scribbled">
      <Path d="M32 10H64V28C64 39 57 46 48 46C39 46 32 39 32 28ZM32 15H22C21 26 25 32 34 34M64 15H74C75 26 71 32 62 34M48 46V58M36 66C36 61 41 58 48 58C55 58 60 61 60 66Z" />
    </Drawing>
  );
}
