/*
 * Shows the end of a session's comment thread on its card, or an invitation to write when there is
 * none. Both forms lead to the same SessionMessage screen through one handler, so the two cannot
 * drift apart in the ids they pass.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';
import type { CalendarNavigation } from '@/calendar/routes';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { actionOn } from '@/common/text';
import { CommentPreview } from '@/messaging/bubbles/CommentPreview';
import { TouchArea } from '@/platform/touch/TouchArea';
import type { TrainingSession } from '@/training/trainingTransform';

/** The latest comment on a session, and the way to all of them. */
export function LatestComment({ session, name }: { session: TrainingSession; name: string }) {
  const navigation = useNavigation<CalendarNavigation>();
  // Despite the plural, this is one comment that carries its replies.
  const { comments: comment } = session;
  // The last reply wins, which relies on replies being in order of time. With no replies, at(-1)
  // is undefined and the opening comment itself is shown; with no comment at all, latest is empty
  // and the invitation appears.
  const latest = comment?.replies.at(-1) ?? comment;

  // The screen is given ids rather than the session object, and it is the same whether the thread
  // exists yet or not.
  const openComments = () =>
    navigation.navigate('SessionMessage', {
      programWorkoutId: session.programWorkoutId,
      teamId: session.teamId,
      sessionId: session.id,
    });

  if (!latest) {
    return (
      <TouchArea
        reach={12}
        aria-label={actionOn(name, 'Comment on Session')}
        onPress={openComments}
        style={styles.alone}
      >
        <Paragraph style={styles.link}>Comment on Session</Paragraph>
      </TouchArea>
    );
  }
  return (
    <View style={styles.comments}>
      <TouchArea
        reach={12}
        aria-label={actionOn(name, 'View All Comments')}
        onPress={openComments}
        style={styles.viewAll}
      >
        <Paragraph style={styles.link}>View All Comments</Paragraph>
      </TouchArea>
      <Pressable role="button" onPress={openComments}>
        <CommentPreview comment={latest} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  alone: {
    alignSelf: 'flex-start',
    marginHorizontal: 2 * PADDING_INCREMENT,
    marginVertical: PADDING_INCREMENT,
  },
  comments: {
    marginHorizontal: 2 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT,
    marginBottom: PADDING_INCREMENT,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: COLORS.LIGHT_GRAY,
  },
  viewAll: { alignSelf: 'flex-start', marginBottom: PADDING_INCREMENT },
  link: { color: COLORS.BLUE, fontWeight: 'bold', fontSize: 14 },
});
