/*
 * Draws the page about the sessions of a year as a total above a bar chart with one bar for each
 * entry of sessionsPerMonth. The bars share one scale, set by the busiest month, and keep the
 * order they arrive in.
 */
import { StyleSheet } from 'react-native';
import { FontStyles } from '@/common/kit/look/typography';
import type { YearSessions } from '@/sharing/api';
import { Box, Words } from '@/sharing/story/paper';
import { Sketch } from '@/sharing/story/Sketch';
import { Card } from './Card';
import { LINE, YEAR_COLORS, yearStyles } from './look';

/** Has room for the name of a month and its number. */
const SHORTEST_BAR = 85;

/**
 * Bars are keyed by their label, so labels have to differ within the year. The total is shown as
 * given and is not summed from the bars.
 */
export const SessionsCard = ({ totalSessions, highestMonthAmount, sessionsPerMonth }: YearSessions) => (
  <Card>
    <Box style={styles.header}>
      <Box>
        <Words style={[yearStyles.black, styles.total]}>{totalSessions}</Words>
        <Words style={[yearStyles.marker, styles.title]}>
          {totalSessions === 1 ? 'TOTAL SESSION' : 'TOTAL SESSIONS'}
        </Words>
      </Box>
    </Box>
    <Box style={styles.bars}>
      {sessionsPerMonth.map(({ label, value }) => {
        // The shortest bar is a fixed base and the value adds its share of the remaining room.
        // With a highest month of 20, a value of 5 adds a quarter of that room, 20 fills the line
        // and 0 stays at 85. In a year without sessions, the 1 in place of 0 avoids 0 / 0, which
        // would make the width NaN.
        const width = SHORTEST_BAR + (value / (highestMonthAmount || 1)) * (LINE.width - SHORTEST_BAR);
        // An empty month is a yellow outline without filling, so its text must be yellow; black
        // ink is for the filled bars.
        const ink = value === 0 ? styles.noneText : yearStyles.onBand;
        return (
          <Box key={label} style={[styles.bar, value === 0 && styles.none, { width }]}>
            <Words style={[styles.text, ink]}>{label}</Words>
            <Words style={[styles.text, ink]}>{value}</Words>
          </Box>
        );
      })}
    </Box>
    <Box style={styles.whale}>
      <Sketch of="whale" width={132} marker="scribbled" markerColor={YEAR_COLORS.PINK} />
    </Box>
  </Card>
);

const styles = StyleSheet.create({
  header: { flexDirection: 'row' },
  total: { fontSize: 84, lineHeight: 92 },
  title: { fontSize: 26, lineHeight: 34 },
  bars: { flex: 1, justifyContent: 'space-evenly', marginVertical: 12 },
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingLeft: 14,
    paddingRight: 8,
    borderWidth: 1,
    borderColor: YEAR_COLORS.YELLOW,
    borderRadius: 4,
    backgroundColor: YEAR_COLORS.YELLOW,
  },
  none: { backgroundColor: 'transparent' },
  text: { fontFamily: FontStyles.mediumFont, fontSize: 14, lineHeight: 22 },
  noneText: { color: YEAR_COLORS.YELLOW },
  whale: { alignItems: 'flex-end' },
});
