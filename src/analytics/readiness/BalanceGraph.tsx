import { View } from 'react-native';
import Svg, { G, Path, Rect } from 'react-native-svg';
import { describeValues } from '@/common/charts/describeValues';
import { createBars } from '@/common/charts/paths';
import { createExactScaler } from '@/common/charts/scale';
import { formatDay } from '@/common/dates';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { useCardWidth } from './CardPager';
import { GraphDates } from './GraphDates';
import { PATTERN } from './insights';

const HEIGHT = 182;
const MARGIN = 16;

type BalanceGraphProps = {
  name: string;
  /** At least one; without a value where there is no score. */
  days: { date: string; value?: number }[];
};

/** Bars up and down from the athlete's norm. Those that reach into the green or the red are a pattern. */
export function BalanceGraph({ name, days }: BalanceGraphProps) {
  const width = useCardWidth();
  const values = days.flatMap(({ value }) => value ?? []);
  const top = Math.max(1.25, ...values.map((value) => Math.abs(value) + 0.15));
  const y = createExactScaler([-top, top], [HEIGHT, 0]);
  const slot = (width - 2 * MARGIN) / days.length;
  const bars = days.flatMap(({ value }, index) => {
    const x = MARGIN + (index + 0.5) * slot;
    // A value that is exactly the norm would have no bar: it is a small mark across the line.
    const ends = value === 0 ? [0.04, -0.04] : value === undefined ? [] : [value];
    return ends.map((end) => ({ x, y: y(end) }));
  });
  const [startDate, endDate] = [days.at(0), days.at(-1)].map((day) => formatDay(day?.date, 'short'));
  return (
    <View accessible role="img" aria-label={describeValues(name, values, { from: startDate, to: endDate })}>
      <Svg width={width} height={HEIGHT}>
        <Zone color={COLORS.GREEN_CYAN} top={0} width={width} height={y(PATTERN)} />
        <Zone color={COLORS.PINK_RED} top={y(-PATTERN)} width={width} height={HEIGHT - y(-PATTERN)} />
        <Path d={`M0,${y(0)}H${width}`} stroke={COLORS.GRAY} strokeDasharray="2 2" />
        <Path
          d={createBars(bars, Math.max(0.5, Math.min(24, slot - (days.length > 100 ? 0 : 1))), y(0))}
          fill={currentTheme === 'dark' ? COLORS.ALWAYS_WHITE : COLORS.BLUE}
        />
      </Svg>
      <GraphDates startDate={startDate} endDate={endDate} />
    </View>
  );
}

type ZoneProps = { color: string; top: number; width: number; height: number };

/** On a dark ground a tint alone is hard to see: it is hatched, too. */
function Zone({ color, top, width, height }: ZoneProps) {
  const stripes = Array.from({ length: Math.ceil((width + height) / STRIPE) }, (_, index) => index * STRIPE);
  return (
    <G transform={`translate(0 ${top})`}>
      <Rect width={width} height={height} fill={color} opacity={0.1} />
      {currentTheme === 'dark' && (
        <Path
          d={stripes.map((x) => `M${x - height},${height}L${x},0`).join('')}
          stroke={color}
          strokeWidth={2}
          opacity={0.35}
        />
      )}
    </G>
  );
}

const STRIPE = 8;
