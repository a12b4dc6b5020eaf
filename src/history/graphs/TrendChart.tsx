import Svg, { Path } from 'react-native-svg';
import { ChartFrame, useChartSize } from '@/common/charts/ChartFrame';
import { describeValues } from '@/common/charts/describeValues';
import { createLine } from '@/common/charts/paths';
import { Reveal } from '@/common/charts/Reveal';
import { createExactScaler, createScale, spread, yAxisLabelsFormatter } from '@/common/charts/scale';
import { COLORS } from '@/common/kit/look/theme';
import { getTrendDomain } from './trend';

const MARKS = 6;
/** Room for the round ends of the line. */
const INSET = 2;

type TrendChartProps = {
  /** What the values are. */
  name: string;
  /** At least two, with their place in time. */
  points: { at: number; value: number }[];
  startDate: string;
  endDate: string;
  format?: (value: number) => string | number;
  /** Where the time axis begins, if that is before the first point. */
  from?: number;
};

/** A line through values over time. */
export function TrendChart({ name, points, startDate, endDate, format, from }: TrendChartProps) {
  const { plotWidth, plotHeight } = useChartSize();
  const values = points.map(({ value }) => value);
  const domain = getTrendDomain(values);
  const top = createExactScaler(domain, [plotHeight, 0]);
  const left = createExactScaler(
    [from ?? points[0].at, points[points.length - 1].at],
    [INSET, plotWidth - INSET],
  );
  const marks = createScale(spread(domain, MARKS), top, (value) => (format ?? yAxisLabelsFormatter)(value));
  return (
    <ChartFrame
      description={describeValues(name, values, { from: startDate, to: endDate }, format)}
      guides={marks.map((mark) => mark.top)}
      left={marks}
      startDate={startDate}
      endDate={endDate}
    >
      <Reveal width={plotWidth}>
        <Svg width={plotWidth} height={plotHeight}>
          <Path
            d={createLine(points.map(({ at, value }) => ({ x: left(at), y: top(value) })))}
            fill="none"
            stroke={COLORS.BLUE}
            strokeWidth={2}
            strokeLinecap="round"
          />
        </Svg>
      </Reveal>
    </ChartFrame>
  );
}
