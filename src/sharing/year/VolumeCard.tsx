/*
 * Draws the page about the weight lifted in a year, first as a figure with its unit and then as a
 * number of baby T-Rexes. Both figures arrive ready in the volume and are merely formatted here.
 */
import { StyleSheet } from 'react-native';
import { formatNumberToLocaleText } from '@/common/text';
import type { YearInReview, YearVolume } from '@/sharing/api';
import { Box, fitSize, Words } from '@/sharing/story/paper';
import { Sketch } from '@/sharing/story/Sketch';
import { Card } from './Card';
import { LINE, YEAR_COLORS, yearStyles } from './look';

/**
 * The user is needed for the units alone.
 */
type VolumeCardProps = { user: YearInReview['user']; volume: YearVolume };

/**
 * The count stands in a nested Words so that it can have its own colour and still flow within the
 * sentence. Singular is for exactly 1.
 */
export function VolumeCard({ user, volume: { weight, number } }: VolumeCardProps) {
  // Number and unit form one string, so that the size is fitted to the whole of what is shown,
  // starting from 60.
  const total = `${formatNumberToLocaleText(weight)} ${user.units}`;
  return (
    <Card>
      <Box style={styles.drawings}>
        <Sketch of="tRex" width={132} marker="scribbled" markerColor={YEAR_COLORS.PINK} />
        <Sketch of="liftingTRex" width={212} marker="rising" markerColor={YEAR_COLORS.PINK} isMirrored />
      </Box>
      <Words style={[yearStyles.marker, styles.title]}>volume</Words>
      <Words style={[yearStyles.black, styles.total, { fontSize: fitSize(total, 60, LINE) }]}>{total}</Words>
      <Words style={[yearStyles.loud, styles.summary]}>
        {'YOU LIFTED\n'}
        <Words style={[yearStyles.loud, styles.summary, styles.number]}>
          {formatNumberToLocaleText(number)}
        </Words>
        {number === 1 ? ' BABY\nT-REX' : ' BABY\nT-REXES'}
      </Words>
    </Card>
  );
}

/**
 * The total has a fixed line height while its font size varies, so a long figure in smaller type
 * takes up the same height.
 */
const styles = StyleSheet.create({
  drawings: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', paddingBottom: 28 },
  title: { fontSize: 32, lineHeight: 40 },
  total: { lineHeight: 80, color: YEAR_COLORS.NEON_BLUE },
  summary: { marginTop: 8, fontSize: 40, lineHeight: 50 },
  number: { color: YEAR_COLORS.NEON_BLUE },
});
