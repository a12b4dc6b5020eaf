/*
 * Lists a session's records under a title that counts them. The array is used in the order it
 * comes in, with no sorting here, so the caller must put the best first. Its length decides both
 * the wording and whether the large trophy is drawn, and a slice limits the rows.
 */
import { use } from 'react';
import { StyleSheet } from 'react-native';
import type { SessionRecord } from '@/analytics/summary/sessionRecords';
import { Trophy } from '@/common/kit/art/Trophy';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Box, fitLines, PaperScale, Words } from '@/sharing/story/paper';

/**
 * The title still counts them all: 11 records give "11 PRs" above 8 rows.
 */
const MOST_SHOWN = 8;
/** Up to so many records leave room for a large drawing. */
const FEW = 5;
/**
 * Used by both the style and fitLines, which must agree on the room there is.
 */
const LIFT_WIDTH = 186;

/** The records that were set in a session, the best of them one by one. */
export function RecordsPage({ records }: { records: SessionRecord[] }) {
  const scale = use(PaperScale);
  return (
    <Box style={styles.page}>
      {records.length <= FEW && (
        <Box style={styles.trophy}>
          <Trophy width={170 * scale} />
        </Box>
      )}
      <Words style={styles.title}>{`${records.length} PR${records.length === 1 ? '' : 's'}`}</Words>
      {records.slice(0, MOST_SHOWN).map(({ exerciseId, reps, weight, isMetric, title }) => {
        // Up to 46 characters, with no word over 19, keep size 15; 50 characters come out at 13
        // with a lineHeight of 17.
        const lift = `${reps}RM ${title}`;
        // One exercise can have records at several rep counts, so the key needs both.
        return (
          <Box key={`${exerciseId} ${reps}`} style={styles.record}>
            <Trophy width={44 * scale} />
            <Words style={styles.weight}>{`${weight} ${isMetric ? 'KG' : 'LB'}`}</Words>
            <Words style={[styles.lift, fitLines(lift, 15, { width: LIFT_WIDTH, lines: 3 })]}>{lift}</Words>
          </Box>
        );
      })}
    </Box>
  );
}

const styles = StyleSheet.create({
  page: { gap: 6 },
  trophy: { alignItems: 'center' },
  title: {
    fontFamily: FontStyles.boldItalicFont,
    fontSize: 48,
    lineHeight: 52,
    textAlign: 'center',
    color: COLORS.BLACK,
  },
  record: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: 8 },
  weight: {
    width: 98,
    fontFamily: FontStyles.boldItalicFont,
    fontSize: 20,
    lineHeight: 28,
    color: COLORS.BLACK,
  },
  lift: { width: LIFT_WIDTH, fontFamily: FontStyles.regularFont, lineHeight: 20, color: COLORS.BLACK },
});
