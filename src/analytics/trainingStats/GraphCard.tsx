/*
 * Shows one figure of the training as a card with a title, a total, a chart and the highest and
 * last values. GraphCard picks between three states: nothing ever logged, still loading, and
 * loaded, which it hands to Progress. Progress turns the rows of the graph into bars and a
 * cumulative line, or falls back to an empty frame when there is nothing to draw. Card is the
 * common shell, so the title and total keep their place from one state to the next.
 */
import { StyleSheet, View } from 'react-native';
import type { AthleteGraph } from '@/analytics/api';
import { ChartFrame, useChartSize } from '@/common/charts/ChartFrame';
import { ChartPlaceholder } from '@/common/charts/ChartPlaceholder';
import { describeValues } from '@/common/charts/describeValues';
import { ProgressChart } from '@/common/charts/ProgressChart';
import { type LabelFormatter, spread } from '@/common/charts/scale';
import { formatDay } from '@/common/dates';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { formatNumberToLocaleText } from '@/common/text';

type GraphCardProps = {
  title: string;
  /** Behind the highest and the last value. */
  unit: string;
  /** Undefined while it is being loaded. */
  graph?: AthleteGraph;
  /** The user has never logged anything: there is no graph to load. */
  hasNeverLogged: boolean;
  color: string;
  areaColor: string;
  barLabelFormatter: LabelFormatter;
  lineLabelFormatter: LabelFormatter;
  /** Writes the sum in another unit than the values. */
  toTotal?: (sum: number) => number;
};

/** One figure of the user's training over the chosen time: the total, each session, and how it has added up. */
export function GraphCard({ title, graph, hasNeverLogged, ...look }: GraphCardProps) {
  // Tested before the graph, so that a new user reads the invitation and a total of 0 even while
  // graph is undefined.
  if (hasNeverLogged) {
    return (
      <Card title={title} total={0}>
        <ChartPlaceholder text="START LOGGING TO SEE YOUR ANALYTICS" />
      </Card>
    );
  }
  // No total is passed here: Card then writes a dash, since a 0 would read as a result.
  if (!graph) {
    return (
      <Card title={title}>
        <ChartPlaceholder text="Loading" isPulsing />
      </Card>
    );
  }
  return <Progress title={title} graph={graph} {...look} />;
}

/**
 * What is left in `look` (the two colours and the two label formatters) goes to the chart
 * untouched.
 */
function Progress({
  title,
  graph: { rows, calculations },
  unit,
  toTotal,
  ...look
}: Omit<GraphCardProps, 'graph' | 'hasNeverLogged'> & { graph: AthleteGraph }) {
  // One bar for each row, in the order of the rows. Zeros alone count as nothing logged: [0, 0]
  // and [] lead to NoValues, [0, 5] to the chart.
  const bars = rows.map((row) => row.discrete_value);
  // The rows are taken in the order they come, the first for the start and the last for the end.
  // Without rows both dates are empty texts; with a single row they are the same day.
  const [startDate, endDate] = [rows.at(0), rows.at(-1)].map((row) =>
    row ? formatDay(row.date_completed, 'short') : '',
  );
  // Used for the highest and last values and for the chart's description. The total doesn't pass
  // through it, because toTotal may have changed its unit: a card can show hours on top and
  // minutes below.
  const format = (value: number) => `${formatNumberToLocaleText(value)} ${unit}`;
  return (
    <Card title={title} total={toTotal ? toTotal(calculations.sum) : calculations.sum}>
      {bars.some(Boolean) ? (
        <ProgressChart
          // With another number of sessions it is another chart, which comes into view anew.
          key={bars.length}
          description={describeValues(`${title} by session`, bars, { from: startDate, to: endDate }, format)}
          bars={bars}
          line={rows.map((row) => row.cumulative_value)}
          startDate={startDate}
          endDate={endDate}
          {...look}
        />
      ) : (
        <NoValues startDate={startDate} endDate={endDate} />
      )}
      <View style={styles.figures}>
        <Figure label="Highest" value={format(calculations.max)} />
        <Figure label="Last" value={format(calculations.last)} />
      </View>
    </Card>
  );
}

/**
 * Keeps the frame and the dates of the chosen time in place of the chart, with no bars or line
 * inside.
 */
function NoValues(dates: { startDate: string; endDate: string }) {
  const { plotHeight } = useChartSize();
  return (
    <ChartFrame description="Nothing logged in this time" guides={spread([0, plotHeight], 7)} {...dates}>
      {null}
    </ChartFrame>
  );
}

type CardProps = { title: string; total?: number; children: React.ReactNode };

/**
 * The test is for undefined, not for falsiness, so a real total of 0 is written as a number.
 */
const Card = ({ title, total, children }: CardProps) => (
  <View style={styles.card}>
    <H2>{title}</H2>
    <Paragraph style={styles.total}>{total === undefined ? '–' : formatNumberToLocaleText(total)}</Paragraph>
    {children}
  </View>
);

const Figure = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.figure}>
    <Paragraph style={styles.figureText}>{label}</Paragraph>
    <Paragraph style={styles.figureText}>{value}</Paragraph>
  </View>
);

const styles = StyleSheet.create({
  card: { alignItems: 'center', paddingVertical: 20, backgroundColor: COLORS.WHITE },
  total: { marginBottom: 10, fontFamily: FontStyles.boldFont, fontSize: 28, color: COLORS.FOREGROUND },
  figures: { alignSelf: 'stretch', marginTop: PADDING_INCREMENT, marginHorizontal: 45 },
  figure: { flexDirection: 'row', justifyContent: 'space-between' },
  figureText: { fontSize: 14, fontWeight: 'bold', color: COLORS.FOREGROUND },
});
