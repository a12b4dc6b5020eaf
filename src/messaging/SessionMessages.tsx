/*
 * Shows the comments on one session as a group conversation. The route's ids choose the stream
 * through `useSessionStreamQuery`, while `useSession` and the user's teams supply names for the
 * header and the labels. ConversationScreen gets the query's result, and the stream's `id` and
 * `isOwner` come back through the render function to GroupConversation.
 */
import { StyleSheet, View } from 'react-native';
import { BackBar } from '@/common/kit/buttons/BackBar';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { H3 } from '@/common/kit/text/H3';
import { useOnLeavingScreen } from '@/common/useOnLeavingScreen';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { MEMBERSHIP_KINDS } from '@/core/user/user';
import { getDayOfSession } from '@/training/loading';
import { useSession } from '@/training/useSession';
import { useSessionStreamQuery } from './api';
import { ConversationScreen } from './conversation/ConversationScreen';
import { GroupConversation } from './conversation/GroupConversation';
import { SessionPreview } from './session/SessionPreview';

type SessionMessagesParams = {
  programWorkoutId: number;
  teamId: number;
  sessionId?: number;
  /** A comment whose thread opens at once. */
  commentId?: number;
};

/** The comments on a session. */
export function SessionMessages({ route }: ScreenProps<SessionMessagesParams>) {
  // The stream is found by `programWorkoutId` and `teamId` alone, so the comments can load without
  // a `sessionId`.
  const { programWorkoutId, teamId, sessionId = 0, commentId } = route.params;
  const dispatch = useAppDispatch();
  const session = useSession(sessionId);
  const found = useSessionStreamQuery({ programWorkoutId, teamId });
  // Found only for a team that the user owns and that is not one-to-one. It decides whether the
  // note "Shared with …" appears, and lends its title when the session brings no team name.
  const sharedWith = useAppSelector(({ user }) =>
    user.teams?.find(({ id, owner, type }) => owner && id === teamId && type !== MEMBERSHIP_KINDS.ONE_TO_ONE),
  );

  // The session's card on the calendar shows the latest comment, so its day is loaded again.
  useOnLeavingScreen(() => dispatch(getDayOfSession(sessionId)));

  const teamName = session?.teamName ?? sharedWith?.title;
  // `currentData` is empty while the stream for new arguments loads, whereas `data` would still
  // hold the previous one.
  const title = session?.title ?? found.currentData?.title ?? '';
  // Empty parts are dropped before joining: "Blue" and "Legs" give "Comment on Blue - Legs", and
  // without a team it is "Comment on Legs".
  const comment = `Comment on ${[teamName, title].filter(Boolean).join(' - ')}`;
  return (
    <ConversationScreen
      kind="session"
      header={
        <View style={styles.header}>
          <BackBar />
          {session ? <SessionPreview session={session} /> : <H3 style={styles.title}>{title}</H3>}
        </View>
      }
      found={{ ...found, data: found.currentData }}
    >
      {({ id, isOwner = false }) => (
        <GroupConversation
          streamId={id}
          sessionId={sessionId}
          isOwner={isOwner}
          placeholder={comment}
          name={comment}
          note={sharedWith && `Shared with ${teamName}`}
          focusedId={commentId}
        />
      )}
    </ConversationScreen>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'flex-start' },
  title: { flex: 1, paddingTop: 10 },
});
