import { ScrollView, StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { H2 } from '@/common/kit/text/H2';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { CircuitDetailRecord } from '@/history/api';
import { YoutubeVimeoPlayer } from '@/library/video/YoutubeVimeoPlayer';

/** How exercises are done: of one, or of all in a circuit. */
export function Instruction({ exercises }: Pick<CircuitDetailRecord, 'exercises'>) {
  const explained = exercises.filter(({ videoUrl, pointsOfPerformance }) => videoUrl || pointsOfPerformance);
  if (explained.length === 0) {
    return (
      <EmptyState
        icon="file"
        headerText="No instructions"
        subText="There is no video or instructions for this exercise."
      />
    );
  }
  return (
    <ScrollView style={styles.page}>
      {explained.map(({ id, title, videoUrl, pointsOfPerformance }) => (
        <View key={id}>
          {exercises.length > 1 && <H3 style={styles.title}>{title}</H3>}
          <YoutubeVimeoPlayer url={videoUrl} />
          {pointsOfPerformance ? (
            <View style={styles.points}>
              <H2>Points of Performance</H2>
              <Paragraph style={styles.lines}>{pointsOfPerformance}</Paragraph>
            </View>
          ) : null}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.WHITE },
  title: { margin: 2 * PADDING_INCREMENT },
  points: { margin: 3 * PADDING_INCREMENT },
  lines: { marginTop: PADDING_INCREMENT, lineHeight: 32, color: COLORS.FOREGROUND },
});
