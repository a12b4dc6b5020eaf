/*
 * Draws the page of a story that sums up one session in numbers. FiguresPage reads the figures by
 * session id from a hook, while the records are handed in and only counted. Each figure but the
 * volume goes through Figure, which puts an optional glyph above a name and a value. Lengths are
 * in units of the paper, which Box and Words turn into points by PaperScale.
 */
import { use } from 'react';
import { StyleSheet } from 'react-native';
import { DurationShape } from '@/analytics/summary/DurationShape';
import { GlyphSize } from '@/analytics/summary/Glyph';
import { IntensityShape } from '@/analytics/summary/IntensityShape';
import { JuiceShape } from '@/analytics/summary/JuiceShape';
import { PieShape } from '@/analytics/summary/PieShape';
import type { SessionRecord } from '@/analytics/summary/sessionRecords';
import { useSessionSummaryStats } from '@/analytics/useSessionSummaryStats';
import { Trophy } from '@/common/kit/art/Trophy';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Box, fitSize, PaperScale, Words } from '@/sharing/story/paper';

type FiguresPageProps = { sessionId: number; records: SessionRecord[] };

/** The same figures as in the summary of the session. */
export function FiguresPage({ sessionId, records }: FiguresPageProps) {
  // Glyphs and the trophy are neither Box nor Words, so their sizes are multiplied by hand: at a
  // scale of 2, 54 units become 108 points.
  const scale = use(PaperScale);
  const {
    stats,
    startedBlockCount,
    totalBlockCount,
    minutesString,
    volumeString,
    isMetric,
    intensity,
    readinessScore,
  } = useSessionSummaryStats(sessionId);
  // Number and unit are fitted as one text. By fitSize, nine characters in 340 units could take
  // 59, so they keep 54; ten come out at 53.
  const volume = `${volumeString} ${isMetric ? 'KG' : 'LB'}`;
  // A missing readiness, or one of 0, shows as a dash, and so does an intensity of '-'. The row of
  // records depends on a comparison and not on the bare length, since a 0 would be drawn outside a
  // text, which React Native refuses.
  return (
    <Box style={styles.figures}>
      <Words style={[styles.volume, { fontSize: fitSize(volume, 54, { width: 340 }) }]}>{volume}</Words>
      <Box style={styles.row}>
        <Figure name="EXERCISES" value={stats.exercises} />
        <Figure name="SETS" value={stats.completedSets} />
        <Figure name="REPS" value={stats.reps} />
      </Box>
      <GlyphSize value={54 * scale}>
        <Box style={styles.row}>
          <Figure name="BLOCKS" value={`${startedBlockCount}/${totalBlockCount}`}>
            <PieShape completed={startedBlockCount} total={totalBlockCount} />
          </Figure>
          <Figure name="READINESS" value={readinessScore ? `${readinessScore}/5` : '-'}>
            <JuiceShape readiness={readinessScore} />
          </Figure>
        </Box>
        <Box style={styles.row}>
          <Figure name="MINUTES" value={minutesString}>
            <DurationShape minutes={Number.parseInt(minutesString, 10)} />
          </Figure>
          <Figure name="INTENSITY" value={intensity === '-' ? '-' : `${intensity}/10`}>
            <IntensityShape intensity={intensity} />
          </Figure>
        </Box>
      </GlyphSize>
      {records.length > 0 && (
        <Box style={styles.records}>
          <Trophy width={60 * scale} />
          <Words style={styles.recordText}>
            {`${records.length} Personal Record${records.length === 1 ? '!' : 's!'}`}
          </Words>
        </Box>
      )}
    </Box>
  );
}

type FigureProps = { name: string; value: string | number; children?: React.ReactNode };

const Figure = ({ name, value, children }: FigureProps) => (
  <Box style={styles.figure}>
    {children}
    <Words style={styles.name}>{name}</Words>
    <Words style={styles.value}>{value}</Words>
  </Box>
);

/**
 * The lineHeight of volume stays at 68 when its letters shrink, so the line keeps its height
 * whatever the number.
 */
const styles = StyleSheet.create({
  figures: { gap: 16 },
  volume: { fontFamily: FontStyles.boldItalicFont, lineHeight: 68, textAlign: 'center', color: COLORS.BLACK },
  row: { flexDirection: 'row' },
  figure: { flex: 1, alignItems: 'center' },
  name: { fontFamily: FontStyles.boldFont, fontSize: 12, lineHeight: 18, color: COLORS.FOREGROUND },
  value: { fontFamily: FontStyles.boldFont, fontSize: 26, lineHeight: 34, color: COLORS.BLACK },
  records: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  recordText: { fontFamily: FontStyles.boldFont, fontSize: 18, lineHeight: 26, color: COLORS.BLACK },
});
