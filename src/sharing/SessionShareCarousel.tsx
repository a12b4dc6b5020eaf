/*
 * Builds the pages of a session's story and gives them to `StoryScreen`, which shows and shares
 * them. The figures page is always there, and the records page follows only when the session
 * brought records. Sharing is reported to usage tracking with the ids of the session and its plan.
 */
import { useNavigation } from '@react-navigation/native';
import { useLiftPersonalRecordsQuery } from '@/analytics/api';
import { useSessionRecords } from '@/analytics/summary/sessionRecords';
import { COLORS } from '@/common/kit/look/theme';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useSession } from '@/training/useSession';
import { FiguresPage } from './session/FiguresPage';
import { RecordsPage } from './session/RecordsPage';
import { SessionCard } from './session/SessionCard';
import { Ground } from './story/Ground';
import { type StoryPage, StoryScreen } from './story/StoryScreen';

/** A session of the user as a story: its figures, and the records that it brought. */
export function SessionShareCarousel({ route }: ScreenProps<{ sessionId: number }>) {
  const { goBack } = useNavigation();
  const session = useSession(route.params.sessionId);
  const records = useSessionRecords(route.params.sessionId);
  // Only the loading state is taken from this query; the records themselves come from
  // `useSessionRecords`.
  const { isLoading } = useLiftPersonalRecordsQuery(route.params.sessionId);
  // Stands below all the hooks, since React needs the same hooks in each render, whether or not
  // the session is found.
  if (!session) {
    return (
      <FullScreenView>
        <EmptyState
          headerText="Session Not Found"
          subText="It is not on the calendar any more."
          buttonText="Close"
          onPress={goBack}
        />
      </FullScreenView>
    );
  }

  // Gives each page the same ground and card. The key also ends the name of the picture, so two
  // pages need different keys.
  const page = (key: string, content: React.ReactElement): StoryPage => ({
    key,
    ground: <Ground color="#D6FBEB" stroke="steep" strokeColor={COLORS.ALWAYS_HIGHLIGHT} />,
    content: <SessionCard session={session}>{content}</SessionCard>,
    picture: { name: `Vantorix-${key}`, type: 'image/jpeg' },
  });
  const pages = [page('session', <FiguresPage sessionId={session.id} records={records} />)];
  // An empty list would make a page with nothing on it, so the story then has one page.
  if (records.length > 0) pages.push(page('records', <RecordsPage records={records} />));

  return (
    <StoryScreen
      pages={pages}
      color={COLORS.ALWAYS_BLUE}
      shareText="Share"
      isLoading={isLoading}
      onShare={() =>
        EventTrackingService.track(SEGMENT_EVENTS.SharedSessionOnInstagramStories.key, {
          sessionId: session.id,
          programWorkoutId: session.programWorkoutId,
        })
      }
    />
  );
}
