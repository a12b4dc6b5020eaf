/*
 * Draws a figure in a ring as one path: by the even-odd rule the disc is filled, the space inside
 * it cut out, and the head within filled again.
 */
import Svg, { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';

/** Stands for somebody without a picture. */
export function Person({ size = '100%' }: { size?: number | string }) {
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 24 24" fill={COLORS.NAV_ICONS}>
      <Path
        fillRule="evenodd"
        d="M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20Zm0 1.8a8.2 8.2 0 0 1 6.3 13.4C16.8 15.6 14.6 14.7 12 14.7s-4.8.9-6.3 2.5A8.2 8.2 0 0 1 12 3.8ZM12 6a3.5 3.5 0 1 0 0 7 3.5 3.5 0 0 0 0-7Z"
      />
    </Svg>
  );
}
