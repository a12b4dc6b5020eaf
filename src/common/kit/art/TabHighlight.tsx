import Svg, { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';

/** A stroke of the marker behind the icon of the tab that is open. */
export function TabHighlight({ width }: { width: number }) {
  return (
    <Svg width={width} height={width / 2} viewBox="0 0 50 25" fill="none">
      <Path
        d="M6 9.5C17 6.5 32 6 44 7.5M5.5 16.5c12-2.5 27-3 39-1.5"
        stroke={COLORS.PRIMARY_HIGHLIGHT}
        strokeWidth={9}
        strokeLinecap="round"
      />
    </Svg>
  );
}
