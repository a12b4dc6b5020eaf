import { Circle, Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';
import { Glyph } from './Glyph';

/** A clock, grey while there is no time. */
export const DurationShape = ({ minutes }: { minutes: number }) => (
  <Glyph color={minutes ? COLORS.BLACK : COLORS.LIGHT_GRAY}>
    <Circle cx={24} cy={24} r={22} />
    <Path d="M24 11V24L32 31" />
  </Glyph>
);
