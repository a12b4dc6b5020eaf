import Svg, { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';

/** A barbell bent into a V, the bar under load. Unless a colour is given, for dark grounds. */
export function Logo({ height, color = COLORS.ALWAYS_WHITE }: { height: number; color?: string }) {
  return (
    <Svg
      width={2 * height}
      height={height}
      viewBox="0 0 80 40"
      fill="none"
      strokeLinecap="round"
      strokeLinejoin="round"
      role="img"
      aria-label="Vantorix"
    >
      <Path d="M18 31c14-3 30-4 45-3" stroke={COLORS.ALWAYS_HIGHLIGHT} strokeWidth={11} />
      <Path
        d="M19.5 4.3 40 35 60.5 4.3M13.7 13.5 30.3 2.5M19 16.1 30.7 8.3M66.3 13.5 49.7 2.5M61 16.1 49.3 8.3"
        stroke={color}
        strokeWidth={2.5}
      />
    </Svg>
  );
}
