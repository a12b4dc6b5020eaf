/*
 * Draws the fist on paper of 52 by 40; if `width` and `height` have other proportions, it keeps
 * its shape and leaves room at two sides.
 */
import { Path } from 'react-native-svg';
import { Drawing } from './Drawing';

/** A fist held out for a bump. */
export function Fist({ height, width }: { height: number; width: number }) {
  return (
    <Drawing width={width} height={height} paper={[52, 40]} marker="rising">
      <Path d="M3 12H11C14 8 18 5.5 23 5.5H39A3.6 3.6 0 0 1 39 12.7H30M39 12.7H41A3.6 3.6 0 0 1 41 19.9H37M41 19.9A3.6 3.6 0 0 1 41 27.1H31M39 27.1A3.6 3.6 0 0 1 39 34.3H24C18 34.3 14 32 11 28H3M17 21C20 15 25 12.7 30 12.7H33.4A3.6 3.6 0 0 1 33.4 19.9H29C28 24 26 27 23 28" />
    </Drawing>
  );
}
