/*
 * Shows a training session inside a message, from the device's own copy if there is one and
 * otherwise by loading it. The lookup by id chooses between two components, so each runs only the
 * hooks that it needs. A known session is drawn at once and reloaded behind that, while a missing
 * one shows a spinner until it arrives or fails. Both end in the same notice when the session
 * can't be shown.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, Pressable, type PressableProps, StyleSheet, View } from 'react-native';
import { reloadSession } from '@/calendar/session/reloadSession';
import { SessionRollup } from '@/calendar/session/SessionRollup';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { PADDING_INCREMENT, TEAM_LOGO_RADIUS_SMALL, TEAM_LOGO_SIZE } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { explain } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import type { Failure } from '@/core/server/ask';
import { useUserId } from '@/core/user/useUserId';
import type { TrainingSession } from '@/training/trainingTransform';
import { useSession } from '@/training/useSession';
import { useSessionLoad } from '@/training/useSessionLoad';
import type { SessionPreviewData } from '../messageBody';

type SessionBubbleProps = Pick<PressableProps, 'style' | 'onLongPress'> & { session: SessionPreviewData };

/** The session that came with a message, with all that it holds. */
export function SessionBubble({ session: preview, ...props }: SessionBubbleProps) {
  // Asked on every render: once the session is found, KnownSession takes the place of the spinner.
  const session = useSession(preview.sessionId);
  // The Pressable is there for the long press. With accessible off it does not merge its content
  // into one element, so a screen reader still reaches what is inside.
  return (
    <Pressable {...props} tabIndex={-1} accessible={false}>
      {session ? <KnownSession session={session} /> : <MissingSession preview={preview} />}
    </Pressable>
  );
}

/** Shows at once what this device has, unless somebody has deleted it since. */
function KnownSession({
  session: { id, teamLogo, teamName, title, athleteId },
}: {
  session: TrainingSession;
}) {
  const dispatch = useAppDispatch();
  const [failure, setFailure] = useState<Failure>();
  useEffect(() => {
    // Runs again only for another id. What the reload resolves to is kept as it is, so no failure
    // leaves the state undefined.
    dispatch(reloadSession(id, { isAskedFor: false })).then(setFailure);
  }, [dispatch, id]);
  // Only "gone" takes the session away. After any other failure, such as being offline, the copy
  // on the device stays in view without a notice. The check has to come after the hooks, which
  // must run on every render.
  if (failure?.reason === 'gone') return <NotLoaded failure={failure} />;
  return (
    <View style={styles.session}>
      <View style={styles.header}>
        <TeamLogo url={teamLogo} style={[styles.logo, athleteId ? styles.round : null]} />
        <View style={styles.titles}>
          <Paragraph style={styles.team}>{teamName}</Paragraph>
          <Paragraph style={styles.title}>{title}</Paragraph>
        </View>
      </View>
      <SessionRollup sessionId={id} />
    </View>
  );
}

/** Loads a session that this device does not have, and says why where it can't. */
function MissingSession({ preview }: { preview: SessionPreviewData }) {
  const userId = useUserId();
  // One's own session is asked for with null instead of an id: for user 7 a preview with athlete 7
  // gives null, and one with athlete 9 keeps 9.
  const athleteId = preview.athleteId === userId ? null : preview.athleteId;
  // athleteId comes after the spread so that it replaces the one in the preview.
  const { failure, retry } = useSessionLoad({ ...preview, athleteId });
  if (!failure) return <ActivityIndicator color={COLORS.FOREGROUND} style={styles.loading} />;
  return <NotLoaded failure={failure} retry={retry} />;
}

/**
 * A session that is gone can't be loaded again, so it gets no button. That is why KnownSession may
 * leave out retry: it comes here only with "gone". A caller with other failures has to pass it, or
 * the button does nothing.
 */
const NotLoaded = ({ failure, retry }: { failure: Failure; retry?: () => void }) => (
  <View style={styles.failure}>
    <Paragraph style={styles.reason}>{`The session did not load. ${explain(failure)}`}</Paragraph>
    {failure.reason !== 'gone' && <SecondaryButton text="Try Again" onPress={retry} />}
  </View>
);

/**
 * A session with an athlete gets a round logo: half of its size as the radius makes a circle of
 * the square.
 */
const styles = StyleSheet.create({
  session: { paddingBottom: PADDING_INCREMENT, backgroundColor: COLORS.TRANSPARENT_BACKGROUND },
  header: { flexDirection: 'row', alignItems: 'center', padding: 1.5 * PADDING_INCREMENT },
  logo: { width: TEAM_LOGO_SIZE, height: TEAM_LOGO_SIZE, borderRadius: TEAM_LOGO_RADIUS_SMALL },
  round: { borderRadius: TEAM_LOGO_SIZE / 2 },
  titles: { flex: 1, marginLeft: PADDING_INCREMENT },
  team: { fontSize: 18, fontFamily: FontStyles.boldFont, textTransform: 'uppercase' },
  title: { fontSize: 12, textTransform: 'uppercase' },
  loading: { height: 100 },
  failure: { alignItems: 'center', padding: 2 * PADDING_INCREMENT },
  reason: { fontSize: 14, textAlign: 'center' },
});
