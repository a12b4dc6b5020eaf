/*
 * Draws people as circles for heads over arches for shoulders. Both drawings take a height and
 * make the width 9/8 of it, the ratio of their 90 by 80 paper.
 */
import { Circle, Path } from 'react-native-svg';
import { Drawing } from './Drawing';
import type { MarkerShape } from './Marker';

/**
 * Relative to the point before it, an arch 26 wide: from 11 58 it ends at 37 58, centred under the
 * head at x = 24.
 */
const SHOULDERS = 'c0 -9 6 -14 13 -14 s13 5 13 14';

/** Two people beside each other. */
export const OneToOne = ({ height }: { height: number }) => (
  <Drawing width={(9 / 8) * height} height={height} paper={[90, 80]}>
    <Circle cx={24} cy={26} r={10} />
    <Circle cx={66} cy={26} r={10} />
    <Path d={`M11 58 ${SHOULDERS} M53 58 ${SHOULDERS} M40 26 H50`} />
  </Drawing>
);

/** Somebody in front of a group. */
export const Group = ({ height, marker }: { height: number; marker?: MarkerShape }) => (
  <Drawing width={(9 / 8) * height} height={height} paper={[90, 80]} marker={marker}>
    <Circle cx={45} cy={32} r={10} />
    <Circle cx={18} cy={22} r={7} />
    <Circle cx={72} cy={22} r={7} />
    <Path d={`M32 64 ${SHOULDERS} M6 48 c0 -8 5 -12 12 -12 M84 48 c0 -8 -5 -12 -12 -12`} />
  </Drawing>
);
