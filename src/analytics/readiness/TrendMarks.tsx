import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import type { Direction } from '@/analytics/api';
import { COLORS, currentTheme } from '@/common/kit/look/theme';

const SIZES = ['', 'slightly', 'significantly', 'much'];

/** Speaks of the score, not of what it is about: a low score for stress means much of it. */
const describe = (direction: Direction) =>
  direction === 0
    ? 'score about average'
    : `score ${SIZES[Math.abs(direction)]} ${direction > 0 ? 'above' : 'below'} average`;

const MARKS = {
  '-1': { path: 'M3 5l4 5 3-3 5 7M15 9.5V14h-4.5', color: COLORS.PINK_RED },
  0: { path: 'M2 9h14M12 5l4 4-4 4', color: COLORS.BLACK },
  1: { path: 'M3 13l4-5 3 3 5-7M15 8.5V4h-4.5', color: currentTheme === 'dark' ? COLORS.GREEN : COLORS.G400 },
};

type TrendMarksProps = {
  direction: Direction;
  /** One mark, however strong the trend is. */
  isSingle?: boolean;
};

/** Which way a score goes: falling, steady or rising, and up to three marks for how far. */
export function TrendMarks({ direction, isSingle = false }: TrendMarksProps) {
  const { path, color } = MARKS[Math.sign(direction) as keyof typeof MARKS];
  const count = isSingle ? 1 : Math.max(1, Math.abs(direction));
  return (
    <View accessible role="img" aria-label={describe(direction)} style={{ flexDirection: 'row' }}>
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the marks are alike
        <Svg key={index} width={18} height={18}>
          <Path
            d={path}
            fill="none"
            stroke={color}
            strokeWidth={2}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        </Svg>
      ))}
    </View>
  );
}
