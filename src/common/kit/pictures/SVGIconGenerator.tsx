import Svg, { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';
import { SVG_ICON_LOOKUP, type SVGIconName } from './svgIcons';

type SVGIconGeneratorProps = {
  iconName?: SVGIconName;
  /** Side of the square canvas; the shape keeps its size and is scaled by `scaleX` and `scaleY` only. */
  width?: number;
  scaleX?: number;
  scaleY?: number;
  fillColor?: string;
};

export function SVGIconGenerator({
  iconName,
  width = 36,
  scaleX = 1,
  scaleY = 1,
  fillColor = COLORS.BLACK,
}: SVGIconGeneratorProps) {
  return (
    <Svg width={width} height={width}>
      {iconName && (
        <Path d={SVG_ICON_LOOKUP[iconName]} transform={`scale(${scaleX} ${scaleY})`} fill={fillColor} />
      )}
    </Svg>
  );
}
