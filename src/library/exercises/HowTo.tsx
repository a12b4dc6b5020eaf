import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H1 } from '@/common/kit/text/H1';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { YoutubeVimeoPlayer } from '@/library/video/YoutubeVimeoPlayer';

type HowToProps = {
  /** The exercise's name, on a page that explains several. */
  title?: string;
  videoUrl: string | null | undefined;
  /** One point a line. */
  points: string | null | undefined;
};

/** How an exercise is done: its video, and what to look for. */
export function HowTo({ title, videoUrl, points }: HowToProps) {
  return (
    <View style={styles.exercise}>
      {title && <H1 style={styles.title}>{title.trim()}</H1>}
      <YoutubeVimeoPlayer url={videoUrl} />
      {points ? (
        <View style={styles.points}>
          <H2>Points of Performance</H2>
          {points.split('\n').map((line, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a line is its place
            <Paragraph key={index} style={styles.point}>
              {line}
            </Paragraph>
          ))}
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  exercise: { backgroundColor: COLORS.WHITE },
  title: { margin: 2 * PADDING_INCREMENT },
  points: {
    margin: 3 * PADDING_INCREMENT,
    paddingBottom: 2 * PADDING_INCREMENT,
    borderBottomWidth: 1,
    borderBottomColor: COLORS.MEDIUM_GRAY,
  },
  point: { marginTop: PADDING_INCREMENT, color: COLORS.FOREGROUND },
});
