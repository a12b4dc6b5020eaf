import { useNavigation } from '@react-navigation/native';
import { NewProgramModal } from '@/calendar/adding/NewProgramModal';
import { CalendarHeader, CalendarSwitcherButton, TodayButton } from '@/calendar/header/CalendarHeader';
import { MonthButton } from '@/calendar/header/MonthButton';
import { NotificationsButton } from '@/calendar/header/NotificationsButton';
import { CollapsibleHeaderCardProvider } from '@/calendar/headerCards/CollapsibleHeaderCard';
import { CalendarWeekView } from '@/calendar/weeks/CalendarWeekView';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { MessagingIcon } from '@/common/kit/pictures/MessagingIcon';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { EventTrackingService } from '@/core/EventTrackingService';
import { useAppSelector } from '@/core/hooks';
import { SEGMENT_EVENTS } from '@/core/usageEvents';
import { useIsCoach } from '@/core/useIsCoach';
import { useUserId } from '@/core/useUserId';
import { PushNotificationRegistration } from '@/notifications/PushNotificationContext';
import { TouchArea } from '@/platform/TouchArea';
import type { TeamEntry } from '@/training/api';
import { CONTEXT_TYPES, type ContextAthlete } from '@/training/coachContext';
import type { CalendarNavigation } from './routes';

/** The calendar: the user's own, or the one that a coach has switched to. */
export function CalendarScreen() {
  const context = useAppSelector((state) => state.coachContext.context);
  const personalTeam = useAppSelector((state) => state.user.personalTeam);
  return (
    <FullScreenView>
      {context.type === CONTEXT_TYPES.TEAM ? (
        <TeamCalendar team={context.team} />
      ) : context.type === CONTEXT_TYPES.ATHLETE ? (
        <AthleteCalendar athlete={context.athlete} />
      ) : (
        <OwnCalendar team={personalTeam} />
      )}
    </FullScreenView>
  );
}

type OwnCalendarProps = { team?: { id: number; logo?: string | null } };

/** The user's own training. */
function OwnCalendar({ team }: OwnCalendarProps) {
  const navigation = useNavigation<CalendarNavigation>();
  const isCoach = useIsCoach();
  return (
    <CollapsibleHeaderCardProvider>
      <PushNotificationRegistration />
      <CalendarHeader
        left={
          <>
            {isCoach && <CalendarSwitcherButton icon={team?.logo} rounded />}
            <TouchArea aria-label="Filter teams" onPress={() => navigation.navigate('Filter')}>
              <Icon name="filter-variant" size={28} color={COLORS.FOREGROUND} />
            </TouchArea>
          </>
        }
        right={
          <>
            <TodayButton />
            <NotificationsButton />
          </>
        }
      >
        <MonthButton />
      </CalendarHeader>
      <CalendarWeekView currentUser teamId={team?.id} />
      <NewProgramModal />
    </CollapsibleHeaderCardProvider>
  );
}

/** One athlete's training as the coach sees it. */
function AthleteCalendar({ athlete }: { athlete: ContextAthlete }) {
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
            <TodayButton />
            {isCoach && <NotificationsButton />}
          </>
        }
      >
        <MonthButton subTitle={team?.title} />
      </CalendarHeader>
      <CalendarWeekView athleteId={athlete.id} teamId={team?.id} />
    </>
  );
}

function DirectMessageButton({ athlete }: { athlete: ContextAthlete }) {
  const navigation = useNavigation<CalendarNavigation>();
  const userId = useUserId();

  function openConversation() {
    EventTrackingService.track(SEGMENT_EVENTS['CalendarViewHeader-ButtonPressed'].key, {
      userId,
      buttonName: 'Athlete Calendar Direct Message',
    });
    navigation.navigate('DirectMessage', {
      avatarTitle: `${athlete.firstName} ${athlete.lastName}`,
      avatarUrl: athlete.imageProfile ?? undefined,
      teamId: athlete.team?.id,
      userId: athlete.id,
      refreshList: () => {},
    });
  }

  return (
    <TouchArea aria-label={`Message ${athlete.firstName}`} onPress={openConversation}>
      <MessagingIcon fillColor={COLORS.BLACK} height={24} />
    </TouchArea>
  );
}

/** What is planned for a team, or for somebody invited. */
function TeamCalendar({ team: { id, title, logo } }: { team: TeamEntry }) {
  return (
    <>
      <CalendarHeader
        left={<CalendarSwitcherButton icon={logo} />}
        right={
          <>
            <TodayButton />
            <NotificationsButton />
          </>
        }
      >
        <MonthButton subTitle={title} />
      </CalendarHeader>
      <CalendarWeekView teamId={id} />
    </>
  );
}
