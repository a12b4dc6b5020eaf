/*
 * Draws the card for a year with too little training to review, in words that lead up to a band
 * with a number. The year passed in is that of the review, so 2024 puts 2025 on the band.
 */
import { StyleSheet } from 'react-native';
import { Box, Words } from '@/sharing/story/paper';
import { Sketch } from '@/sharing/story/Sketch';
import { Card } from './Card';
import { YEAR_COLORS, yearStyles } from './look';

/** The year after the one of the review is the next chance. */
export const NoDataCard = ({ year }: { year: number }) => (
  <Card>
    <Box style={styles.texts}>
      <Words style={[yearStyles.bold, styles.reason]}>
        We don’t have enough data from your workouts this year, but that’s okay…
      </Words>
      <Box style={yearStyles.band}>
        <Words style={[yearStyles.black, yearStyles.onBand, styles.year]}>{year + 1}</Words>
      </Box>
      <Words style={yearStyles.bold}>IS THE YEAR TO CRUSH IT!</Words>
      <Words style={[yearStyles.marker, styles.goodbye]}>see you next year!</Words>
    </Box>
    <Box style={styles.drawing}>
      <Sketch of="smiley" width={210} marker="scribbled" markerColor={YEAR_COLORS.PINK} />
    </Box>
  </Card>
);

/**
 * The flex of texts gives it the height that the other parts leave, with its words centred in it,
 * so the sketch comes after that space, at the right.
 */
const styles = StyleSheet.create({
  texts: { flex: 1, justifyContent: 'center', gap: 14 },
  reason: { marginBottom: 16 },
  year: { fontSize: 52, lineHeight: 70 },
  goodbye: { fontSize: 26, lineHeight: 36, color: YEAR_COLORS.YELLOW },
  drawing: { alignItems: 'flex-end' },
});
