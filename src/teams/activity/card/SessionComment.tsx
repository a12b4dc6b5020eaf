/*
 * Shows the newest message on a session above which stand the buttons to answer it. Both ways out
 * take the same steps: track the press, mark the card as left, put the session into the stored
 * training, then navigate. Which thread is shown depends on whether the team is one of the user's
 * one-to-one teams, and `useShownComment` shares that choice with the card's notes.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { TertiaryButton } from '@/common/kit/buttons/TertiaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { CommentPreview } from '@/messaging/bubbles/CommentPreview';
import { type FeedSession, storeFeedSession } from '@/teams/activity/feedSession';

type SessionCommentProps = { shown: FeedSession; name: string; noteLeaving: () => void };

/**
 * A user without a `oneToOne` list gives undefined, which the comparison turns into false.
 */
const useIsOneToOne = (teamId: number) =>
  useAppSelector(({ user }) => user.oneToOne?.some(({ id }) => id === teamId) === true);

/**
 * The comment that a card shows. In a team's session it is the athlete's latest, in one of a coach with a single athlete the
 * latest of either. The replies to it come with it.
 */
export const useShownComment = ({ teamId, comments, lastUserComments }: FeedSession['session']) =>
  useIsOneToOne(teamId) ? comments : lastUserComments;

/** The latest comment on a session, and the ways to answer: under the session, or to the athlete alone. */
export function SessionComment({ shown, name, noteLeaving }: SessionCommentProps) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const { id: sessionId, programWorkoutId, teamId, athleteId } = shown.session;
  const isOneToOne = useIsOneToOne(teamId);
  const comment = useShownComment(shown.session);
  // With replies [A, B] this is B. An empty list gives undefined and so the comment itself, and
  // without a comment there is no preview.
  const latest = comment?.replies.at(-1) ?? comment;

  function openComments() {
    EventTrackingService.track(SEGMENT_EVENTS.HomeSessionCommentNavigation.key, { programWorkoutId });
    noteLeaving();
    // Comes before navigating, because the screen that opens reads the session from the stored
    // training. A session that is there already is not overwritten.
    dispatch(storeFeedSession(shown));
    navigation.navigate('SessionMessage', { programWorkoutId, teamId, sessionId });
  }

  // Takes the id as an argument, since `athleteId` can be missing: the button that calls this is
  // drawn only when there is one, and passes it on.
  function openDirectMessage(userId: number) {
    EventTrackingService.track(SEGMENT_EVENTS.HomeDirectMessageNavigation.key, {
      sessionId,
      athleteId: userId,
      oneToOne: isOneToOne,
    });
    // Marks the card, so that it loads the session again when the feed regains focus.
    noteLeaving();
    dispatch(storeFeedSession(shown));
    navigation.navigate('DirectMessage', { userId, teamId, sessionId });
  }

  return (
    <View style={styles.section}>
      <View style={styles.buttons}>
        {athleteId && (
          <TertiaryButton
            text="Direct Message"
            aria-label={`Direct Message to ${name}`}
            onPress={() => openDirectMessage(athleteId)}
            style={styles.button}
          />
        )}
        {!shown.session.isClosedToComments && (
          <PrimaryButton
            text="Session Comment"
            aria-label={`Session Comment for ${name}`}
            onPress={openComments}
            style={styles.button}
          />
        )}
      </View>
      {latest && (
        <Pressable role="button" onPress={openComments} style={styles.comment}>
          <CommentPreview comment={latest} />
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: 2 * PADDING_INCREMENT, paddingBottom: 2 * PADDING_INCREMENT },
  buttons: { flexDirection: 'row', gap: PADDING_INCREMENT },
  button: { flex: 1, paddingHorizontal: PADDING_INCREMENT },
  comment: {
    marginTop: 2 * PADDING_INCREMENT,
    paddingTop: 2 * PADDING_INCREMENT,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: COLORS.LIGHT_GRAY,
  },
});
