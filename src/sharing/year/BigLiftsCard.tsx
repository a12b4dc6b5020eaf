/*
 * Draws the year's card for up to three standout lifts. Each of them can be missing by itself, or
 * all at once, and a missing one simply has no row. Lift lays out a row, with a band for the name
 * at the left and the exercise above its value at the right, in two fixed widths that fill LINE
 * together with the gap.
 */
import { StyleSheet } from 'react-native';
import { capitalizeEachWord, formatNumberToLocaleText } from '@/common/text';
import type { YearBigLifts, YearInReview } from '@/sharing/api';
import { Box, fitLines, Words } from '@/sharing/story/paper';
import { Sketch } from '@/sharing/story/Sketch';
import { Card } from './Card';
import { LINE, YEAR_COLORS, yearStyles } from './look';

type BigLiftsCardProps = { user: YearInReview['user']; bigLifts: YearBigLifts | null };

export function BigLiftsCard({ user, bigLifts }: BigLiftsCardProps) {
  // A null bigLifts yields three undefined lifts, so the checks below cover it together with a
  // single null.
  const { most_volume, most_reps, heavy_lift } = bigLifts ?? {};
  const units = user.units.toUpperCase();
  // Without bigLifts there are no rows, and the sketch is drawn at 340 instead of 230. The heavy
  // lift goes through toLocaleString, which keeps a fraction: 1102.5 becomes "1,102.5".
  return (
    <Card>
      <Words style={[yearStyles.marker, styles.intro]}>You had some</Words>
      <Words style={[yearStyles.black, styles.title]}>BIG LIFTS</Words>
      <Box style={yearStyles.drawing}>
        <Sketch of="lifter" width={bigLifts ? 230 : 340} marker="rising" markerColor={YEAR_COLORS.PINK} />
      </Box>
      <Box style={styles.lifts}>
        {most_volume && (
          <Lift
            name="MOST VOLUME"
            exercise={most_volume.exerciseTitle}
            value={`${formatNumberToLocaleText(most_volume.volume)} ${units}`}
          />
        )}
        {most_reps && (
          <Lift
            name="MOST REPS"
            exercise={most_reps.exerciseTitle}
            value={`${formatNumberToLocaleText(most_reps.reps)} Reps`}
          />
        )}
        {heavy_lift && (
          <Lift
            name="HEAVY LIFT"
            exercise={heavy_lift.exerciseTitle}
            value={`${heavy_lift.weight.toLocaleString('en-US')} ${units}`}
          />
        )}
      </Box>
    </Card>
  );
}

const NAME_WIDTH = 142;
/**
 * The 12 is the gap in styles.lift and has to change with it. A LINE.width of 340, for example,
 * would leave 186.
 */
const VALUE_WIDTH = LINE.width - NAME_WIDTH - 12;

/**
 * The result of fitLines stands last in the list, so its lineHeight wins over the 22 of
 * styles.exercise: at size 18 it is 23.
 */
const Lift = ({ name, exercise, value }: { name: string; exercise: string; value: string }) => (
  <Box style={styles.lift}>
    <Box style={styles.name}>
      <Words style={[yearStyles.loud, yearStyles.onBand, styles.nameText]}>{name}</Words>
    </Box>
    <Box style={styles.value}>
      <Words
        style={[yearStyles.bold, styles.exercise, fitLines(exercise, 18, { width: VALUE_WIDTH, lines: 3 })]}
      >
        {capitalizeEachWord(exercise)}
      </Words>
      <Words style={[yearStyles.bold, styles.number]}>{value}</Words>
    </Box>
  </Box>
);

const styles = StyleSheet.create({
  intro: { fontSize: 28, lineHeight: 36, textAlign: 'center' },
  title: { fontSize: 64, lineHeight: 76, textAlign: 'center' },
  lifts: { gap: 16 },
  lift: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 64 },
  name: {
    width: NAME_WIDTH,
    alignItems: 'center',
    paddingVertical: 5,
    borderRadius: 4,
    backgroundColor: YEAR_COLORS.YELLOW,
  },
  nameText: { fontSize: 17, lineHeight: 24 },
  value: { width: VALUE_WIDTH },
  exercise: { lineHeight: 22 },
  number: { fontSize: 22, lineHeight: 28, color: YEAR_COLORS.NEON_BLUE },
});
