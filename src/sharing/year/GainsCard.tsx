/*
 * Draws the year's card of exercises that improved, each with its rank and its rise in percent.
 * The rank is just the place in items, so their order matters. Without gains the list is empty and
 * the arm is drawn at 310 instead of 230.
 */
import { StyleSheet } from 'react-native';
import { capitalizeEachWord } from '@/common/text';
import type { YearGains } from '@/sharing/api';
import { Box, fitLines, Words } from '@/sharing/story/paper';
import { Sketch } from '@/sharing/story/Sketch';
import { Card } from './Card';
import { LINE, YEAR_COLORS, yearStyles } from './look';

export const GainsCard = ({ gains }: { gains: YearGains | null }) => (
  <Card>
    <Words style={[yearStyles.marker, styles.intro]}>You made some</Words>
    <Words style={[yearStyles.black, styles.title]}>GAINS</Words>
    <Box style={yearStyles.drawing}>
      <Sketch of="arm" width={gains ? 230 : 310} marker="rising" markerColor={YEAR_COLORS.PINK} />
    </Box>
    <Box style={styles.rises}>
      {gains?.items.map(({ exerciseTitle, percentIncrease }, index) => {
        // The rank is part of the text that is fitted, so it counts towards the two lines.
        const title = `#${index + 1} ${capitalizeEachWord(exerciseTitle)}`;
        // The exercise title serves as key and so must not occur twice. Percentages are rounded to
        // whole ones: 12.5 reads "up 13% this year".
        return (
          <Box key={exerciseTitle}>
            <Words style={[yearStyles.loud, styles.exercise, fitLines(title, 24, { ...LINE, lines: 2 })]}>
              {title}
            </Words>
            <Box style={styles.rise}>
              <Sketch of="up" width={16} color={YEAR_COLORS.NEON_BLUE} />
              <Words style={[yearStyles.bold, styles.percent]}>
                {`up ${Math.round(percentIncrease)}% this year`}
              </Words>
            </Box>
          </Box>
        );
      })}
    </Box>
  </Card>
);

const styles = StyleSheet.create({
  intro: { fontSize: 28, lineHeight: 36 },
  title: { fontSize: 72, lineHeight: 84 },
  rises: { gap: 14 },
  exercise: { color: YEAR_COLORS.YELLOW },
  rise: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  percent: { fontSize: 18, lineHeight: 26 },
});
