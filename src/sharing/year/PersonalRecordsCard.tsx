/*
 * Draws the page about the personal records of a year: how many there were, across how many
 * exercises and, if known, how far that is above the average. The comparison decides the layout
 * too, as the medal shrinks to make room for it.
 */
import { StyleSheet } from 'react-native';
import type { YearRecords } from '@/sharing/api';
import { Box, fitSize, Words } from '@/sharing/story/paper';
import { Sketch } from '@/sharing/story/Sketch';
import { Card } from './Card';
import { LINE, YEAR_COLORS, yearStyles } from './look';

/**
 * A percentAboveAverage of 0 counts as none, like null or undefined: the medal is then 270 wide
 * instead of 190 and the comparison is left out. The ternary with null matters, since a bare &&
 * would hand the number 0 on to be rendered. Singular words are for exactly 1, so 0 reads PERSONAL
 * RECORDS.
 */
export const PersonalRecordsCard = ({ count, numExercises, percentAboveAverage }: YearRecords) => (
  <Card>
    <Box style={yearStyles.drawing}>
      <Sketch
        of="medal"
        width={percentAboveAverage ? 190 : 270}
        marker="scribbled"
        markerColor={YEAR_COLORS.PINK}
      />
    </Box>
    <Words style={yearStyles.loud}>YOU SMASHED</Words>
    <Words style={[yearStyles.marker, styles.count, { fontSize: fitSize(String(count), 120, LINE) }]}>
      {count}
    </Words>
    <Words style={yearStyles.loud}>{count === 1 ? 'PERSONAL RECORD' : 'PERSONAL RECORDS'}</Words>
    <Words
      style={yearStyles.loud}
    >{`ACROSS ${numExercises} ${numExercises === 1 ? 'EXERCISE' : 'EXERCISES'}`}</Words>
    {percentAboveAverage ? (
      <Box style={styles.comparison}>
        <Box style={yearStyles.band}>
          <Words
            style={[yearStyles.bold, yearStyles.onBand, styles.percent]}
          >{`${percentAboveAverage}%`}</Words>
        </Box>
        <Words style={[yearStyles.bold, styles.others]}>MORE PRS THAN THE AVERAGE VANTORIX ATHLETE!</Words>
      </Box>
    ) : null}
  </Card>
);

const styles = StyleSheet.create({
  count: { lineHeight: 128, color: YEAR_COLORS.YELLOW },
  comparison: { marginTop: 24, gap: 8 },
  percent: { fontSize: 36, lineHeight: 50 },
  others: { fontSize: 22, lineHeight: 28 },
});
