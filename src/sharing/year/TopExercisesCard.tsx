/*
 * Draws the page with the favourite exercises of a year as a numbered list below two drawings. The
 * titles are expected in order of rank, since the number comes from the position in the array.
 */
import { StyleSheet } from 'react-native';
import { Box, fitLines, Words } from '@/sharing/story/paper';
import { Sketch } from '@/sharing/story/Sketch';
import { Card } from './Card';
import { LINE, YEAR_COLORS, yearStyles } from './look';

/**
 * Further titles are dropped without a sign; with fewer, the list is just shorter.
 */
const MOST_SHOWN = 3;
/**
 * Used twice, as the width of the number's column and as what is taken off the line when a title
 * is fitted. The two must stay equal, or titles would be measured for a width they don't have.
 */
const RANK_WIDTH = 48;

/**
 * The titles are also the keys of the rows, so the ones shown have to differ.
 */
export const TopExercisesCard = ({ titles }: { titles: string[] }) => (
  <Card>
    <Box style={styles.drawings}>
      <Sketch of="kettlebell" width={170} marker="scribbled" markerColor={YEAR_COLORS.PINK} />
      <Sketch of="sweat" width={130} />
    </Box>
    <Words style={[yearStyles.marker, styles.title]}>{'FAVORITE\nEXERCISES'}</Words>
    <Box style={styles.list}>
      {titles.slice(0, MOST_SHOWN).map((title, index) => (
        <Box key={title} style={styles.row}>
          <Words style={[yearStyles.bold, styles.rank]}>{`#${index + 1}`}</Words>
          <Words
            style={[
              yearStyles.bold,
              styles.exercise,
              fitLines(title, 24, { width: LINE.width - RANK_WIDTH, lines: 2 }),
            ]}
          >
            {title}
          </Words>
        </Box>
      ))}
    </Box>
  </Card>
);

const styles = StyleSheet.create({
  drawings: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { marginVertical: 16, fontSize: 50, lineHeight: 56, color: YEAR_COLORS.YELLOW },
  list: { gap: 20, marginBottom: 16 },
  row: { flexDirection: 'row' },
  rank: { width: RANK_WIDTH, color: YEAR_COLORS.NEON_BLUE },
  exercise: { flex: 1 },
});
