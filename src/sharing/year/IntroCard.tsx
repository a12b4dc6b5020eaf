/*
 * Draws the opening card of the review: the year with a sketch, and two coloured bands that hold
 * the title. The bands form one accessible heading with a label of its own, so a screen reader can
 * say "2024, your year in review" in one go instead of two fragments.
 */
import { StyleSheet } from 'react-native';
import { Box, Words } from '@/sharing/story/paper';
import { Sketch } from '@/sharing/story/Sketch';
import { Card } from './Card';
import { YEAR_COLORS, yearStyles } from './look';

export const IntroCard = ({ year }: { year: number }) => (
  <Card>
    <Box style={yearStyles.drawing}>
      <Sketch of="lifter" width={330} marker="rising" markerColor={YEAR_COLORS.PINK} />
      <Words style={[yearStyles.black, styles.year]}>{year}</Words>
    </Box>
    <Box accessible role="heading" aria-label={`${year}, your year in review`} style={styles.titles}>
      <Box style={[styles.title, { backgroundColor: YEAR_COLORS.NEON_BLUE }]}>
        <Words style={[yearStyles.marker, styles.text]}>your year</Words>
      </Box>
      <Box style={[styles.title, { backgroundColor: YEAR_COLORS.YELLOW }]}>
        <Words style={[yearStyles.marker, styles.text]}>in review</Words>
      </Box>
    </Box>
  </Card>
);

/**
 * Spreading onBand into text puts it after marker, so it wins where both set a property.
 */
const styles = StyleSheet.create({
  year: { fontSize: 88, lineHeight: 110 },
  titles: { alignItems: 'flex-end', gap: 16 },
  title: { width: 330, borderRadius: 4, alignItems: 'center', paddingVertical: 4 },
  text: { ...yearStyles.onBand, fontSize: 46, lineHeight: 62 },
});
