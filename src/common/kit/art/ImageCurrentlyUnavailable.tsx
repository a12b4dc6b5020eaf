import Svg, { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';
import { Marker } from './Marker';

/** A picture frame, struck out; it fills the place of a picture that cannot be shown. */
export function ImageCurrentlyUnavailable() {
  return (
    <Svg aria-hidden width="100%" height="100%" viewBox="0 0 48 48" fill="none">
      <Marker shape="rising" width={48} height={48} />
      <Path
        d="M20 14H34A2 2 0 0 1 36 16V30M31 34H14A2 2 0 0 1 12 32V16A2 2 0 0 1 12.6 14.6M12 30L18.5 23.5L24 29M28 26L30 24L36 30M11 11L37 37"
        stroke={COLORS.BLACK}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
        vectorEffect="non-scaling-stroke"
      />
    </Svg>
  );
}
