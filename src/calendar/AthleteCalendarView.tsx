/*
 * Puts a header and the week pages together for one athlete whom a coach has chosen. The athlete's
 * team supplies the logo, the subtitle and the team id, and the athlete's own id tells the week
 * view whose training to show. Coaches also get a button that opens a conversation with the
 * athlete, and one for notifications.
 */
import { useNavigation } from '@react-navigation/native';
import { COLORS } from '@/common/kit/look/theme';
import { MessagingIcon } from '@/common/kit/pictures/MessagingIcon';
import { EventTrackingService } from '@/core/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usageEvents';
import { useIsCoach } from '@/core/useIsCoach';
import { useUserId } from '@/core/useUserId';
import { TouchArea } from '@/platform/TouchArea';
import type { ContextAthlete } from '@/training/coachContext';
import { CalendarHeader } from './header/CalendarHeader';
import { CalendarSwitcherButton } from './header/CalendarSwitcherButton';
import { CalendarTodayButton } from './header/CalendarTodayButton';
import { NotificationsButton } from './header/NotificationsButton';
import { CalendarMonthSelector } from './monthPicker/CalendarMonthSelector';
import type { CalendarNavigation } from './routes';
import { CalendarWeekView } from './weeks/CalendarWeekView';

/** One athlete's training as the coach sees it. */
export function AthleteCalendarView({ athlete }: { athlete: ContextAthlete }) {
  // The team can be absent, so its logo, title and id are each read with a fallback to undefined,
  // and the view is drawn without them.
  const { team } = athlete;
  const isCoach = useIsCoach();
  return (
    <>
      <CalendarHeader
        left={
          <>
            <CalendarSwitcherButton icon={team?.logo} rounded />
            {isCoach && <DirectMessageButton athlete={athlete} />}
          </>
        }
        right={
          <>
            <CalendarTodayButton />
            {isCoach && <NotificationsButton />}
          </>
        }
      >
        <CalendarMonthSelector subTitle={team?.title} />
      </CalendarHeader>
      <CalendarWeekView athleteId={athlete.id} teamId={team?.id} />
    </>
  );
}

function DirectMessageButton({ athlete }: { athlete: ContextAthlete }) {
  const navigation = useNavigation<CalendarNavigation>();
  const userId = useUserId();

  function openConversation() {
    // The id in this event comes from useUserId, while the userId given to the conversation below
    // is the athlete's. They must not be swapped.
    EventTrackingService.track(SEGMENT_EVENTS['CalendarViewHeader-ButtonPressed'].key, {
      userId,
      buttonName: 'Athlete Calendar Direct Message',
    });
    // The route gets name and picture along with the ids. A picture of null is turned into
    // undefined.
    navigation.navigate('DirectMessage', {
      avatarTitle: `${athlete.firstName} ${athlete.lastName}`,
      avatarUrl: athlete.imageProfile ?? undefined,
      teamId: athlete.team?.id,
      userId: athlete.id,
      // This view has no list to bring up to date, so the callback does nothing.
      refreshList: () => {},
    });
  }

  return (
    <TouchArea aria-label={`Message ${athlete.firstName}`} onPress={openConversation}>
      <MessagingIcon fillColor={COLORS.BLACK} height={24} />
    </TouchArea>
  );
}
