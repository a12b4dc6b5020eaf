/*
 * Draws the last page of the year's story: the person under a crown, a farewell with the year, and
 * a summary in between. The summary appears when volume, personal records and sessions are all
 * present. Without it the person's part is drawn larger and centred in the room that is left. Both
 * the name and the farewell are fitted to two lines, and the figures to the boxes that Total
 * draws.
 */
import { StyleSheet } from 'react-native';
import { formatNumberToLocaleText } from '@/common/text';
import type { YearInReview } from '@/sharing/api';
import { Box, fitLines, fitSize, Words } from '@/sharing/story/paper';
import { Sketch } from '@/sharing/story/Sketch';
import { StoryPicture } from '@/sharing/story/StoryPicture';
import { Card } from './Card';
import { LINE, YEAR_COLORS, yearStyles } from './look';

/** The end of the year, with its three totals when there are all three. */
export function ThankYouCard({ year, user, cards: { volume, personalRecords, sessions } }: YearInReview) {
  // Trimming removes the space that would be left over if either name were empty.
  const name = `${user.firstName} ${user.lastName}`.trim();
  // Built once, because the same string is both measured by fitLines and shown.
  const goodbye = `WITH US, ${user.firstName.toUpperCase()}.`;
  // Tests whether the three objects are there, not whether their figures are above zero: a volume
  // with a weight of 0 still counts. It also lets TypeScript accept the reads of their fields in
  // the summary below.
  const hasTotals = volume && personalRecords && sessions;
  return (
    <Card>
      <Box style={[styles.person, !hasTotals && styles.alone]}>
        <Box style={styles.crowned}>
          <Sketch of="crown" width={hasTotals ? 60 : 110} color={YEAR_COLORS.YELLOW} />
          <StoryPicture url={user.avatarUrl} side={hasTotals ? 60 : 130} radius={65} />
        </Box>
        <Words style={[yearStyles.bold, fitLines(name, 22, { width: 260, lines: 2 })]}>{name}</Words>
      </Box>
      {hasTotals && (
        <Box style={styles.totals}>
          <Total
            title="total volume"
            value={`${formatNumberToLocaleText(volume.weight)} ${user.units.toUpperCase()}`}
          >
            <Sketch of="liftingTRex" width={78} marker="scribbled" markerColor={YEAR_COLORS.PINK} />
          </Total>
          <Box style={styles.pair}>
            <Total
              title={personalRecords.count === 1 ? 'total pr' : 'total prs'}
              value={String(personalRecords.count)}
            />
            <Total
              title={sessions.totalSessions === 1 ? 'total session' : 'total sessions'}
              value={String(sessions.totalSessions)}
            />
          </Box>
        </Box>
      )}
      <Box style={styles.thanks}>
        <Words style={yearStyles.bold}>THANKS FOR SPENDING</Words>
        <Box style={yearStyles.band}>
          <Words style={[yearStyles.black, yearStyles.onBand, styles.year]}>{year}</Words>
        </Box>
        <Words style={[yearStyles.bold, fitLines(goodbye, 24, { ...LINE, lines: 2 })]}>{goodbye}</Words>
        <Words style={[yearStyles.marker, styles.goodbye]}>see you next year!</Words>
      </Box>
      <Box style={styles.smiley}>
        <Sketch of="smiley" width={92} marker="scribbled" markerColor={YEAR_COLORS.PINK} />
      </Box>
    </Card>
  );
}

/**
 * The children are a drawing to the right of the figure. Whether there is one also tells Total how
 * much width its value may take.
 */
type TotalProps = { title: string; value: string; children?: React.ReactNode };

/**
 * The value starts from a size of 32 and is fitted to 225 beside a drawing or to 130 without one.
 * The narrower case belongs to the boxes that share a row in pairs, so a box without a drawing on
 * a row of its own would still be fitted to 130.
 */
const Total = ({ title, value, children }: TotalProps) => (
  <Box style={styles.total}>
    <Box style={styles.figure}>
      <Words style={[yearStyles.marker, styles.title]}>{title}</Words>
      <Words
        style={[
          yearStyles.black,
          styles.value,
          { fontSize: fitSize(value, 32, { width: children ? 225 : 130 }) },
        ]}
      >
        {value}
      </Words>
    </Box>
    {children}
  </Box>
);

/**
 * In the person's style, alone follows person and so turns its row into a centred column that
 * fills the free height. The smiley is positioned absolutely and takes no room from the rest, so
 * longer text can run beneath it.
 */
const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'flex-end', gap: 14 },
  alone: { flex: 1, flexDirection: 'column', alignItems: 'center', justifyContent: 'center' },
  crowned: { alignItems: 'center' },
  totals: { gap: 14, marginVertical: 18 },
  pair: { flexDirection: 'row', gap: 14 },
  total: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 92,
    paddingHorizontal: 16,
    borderWidth: 2,
    borderColor: '#FFFFFF',
    borderRadius: 16,
  },
  figure: { flex: 1 },
  title: { fontSize: 16, lineHeight: 22 },
  value: { lineHeight: 42, color: '#FFFFFF' },
  thanks: { gap: 6 },
  year: { fontSize: 52, lineHeight: 68 },
  goodbye: { fontSize: 24, lineHeight: 34, color: YEAR_COLORS.YELLOW },
  smiley: { position: 'absolute', right: 24, bottom: 44 },
});
