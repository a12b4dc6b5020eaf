import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';
import { ICON_PATHS } from './iconPaths';

export type IconName = keyof typeof ICON_PATHS;

type IconProps = {
  name: IconName;
  size?: number;
  color?: string;
  /** `fontSize` and `color` go before `size` and `color`, as with a letter. */
  style?: StyleProp<TextStyle>;
};

/** A drawing beside a text or in a control, which say what it means. */
export function Icon({ name, size = 24, color = COLORS.BLACK, style }: IconProps) {
  const { fontSize = size, color: fill = color, ...rest } = StyleSheet.flatten(style) ?? {};
  return (
    <Svg aria-hidden width={fontSize} height={fontSize} viewBox="0 0 24 24" style={[rest]}>
      <Path d={ICON_PATHS[name]} fill={fill} />
    </Svg>
  );
}
