/*
 * Draws the calendar screen in one of three forms, chosen by the coach context in the store: a
 * team's calendar, an athlete's, or the user's own. Each form has its own header around the month
 * button and hands CalendarWeekView a different set of props. Beside them sits a component that
 * draws nothing and speaks the newly selected day. The hook for news runs in the screen itself, so
 * it is there in all three forms.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { TermsOfUsePrompt } from '@/account/terms/TermsOfUsePrompt';
import { NewProgramModal } from '@/calendar/adding/NewProgramModal';
import { CalendarHeader, CalendarSwitcherButton, TodayButton } from '@/calendar/header/CalendarHeader';
import { MonthButton } from '@/calendar/header/MonthButton';
import { NotificationsButton } from '@/calendar/header/NotificationsButton';
import { CollapsibleHeaderCardProvider } from '@/calendar/headerCards/CollapsibleHeaderCard';
import { CalendarWeekView } from '@/calendar/weeks/CalendarWeekView';
import { formatDay } from '@/common/dates';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { MessagingIcon } from '@/common/kit/pictures/MessagingIcon';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useIsCoach } from '@/core/user/useIsCoach';
import { useUserId } from '@/core/user/useUserId';
import { PushNotificationRegistration } from '@/notifications/PushNotificationRegistration';
import { say } from '@/platform/text/say';
import { TouchArea } from '@/platform/touch/TouchArea';
import { useCoachedAthlete, useCoachedCalendar } from '@/teams/coached';
import type { AthleteEntry } from '@/training/api';
import { CONTEXT_TYPES } from '@/training/coachContext';
import type { CalendarNavigation } from './routes';
import { useNews } from './weeks/useNews';

/** The calendar: the user's own, or the one that a coach has switched to. */
export function CalendarScreen() {
  // Changing the type of context mounts another component and drops the state of the former. Going
  // from one athlete to another keeps AthleteCalendar mounted with new props.
  const context = useAppSelector((state) => state.coachContext);
  const personalTeam = useAppSelector((state) => state.user.personalTeam);
  useNews();
  return (
    <FullScreenView>
      <SaidDay />
      {context.type === CONTEXT_TYPES.TEAM ? (
        <TeamCalendar teamId={context.teamId} />
      ) : context.type === CONTEXT_TYPES.ATHLETE ? (
        <AthleteCalendar athleteId={context.id} teamId={context.teamId} />
      ) : (
        <OwnCalendar team={personalTeam} />
      )}
    </FullScreenView>
  );
}

/** Whoever turns to another day hears which one has come, also when that was done on a screen in front. */
function SaidDay() {
  // While another screen covers the calendar, a change of day is not spoken. Focus is a dependency
  // of the effect, so it runs again on return and catches up.
  const isInFront = useIsFocused();
  const day = useAppSelector(({ calendarDates }) => calendarDates.selectedDate);
  // Starts with the present day, so opening the calendar says nothing.
  const last = useRef(day);
  useEffect(() => {
    if (!isInFront || day === last.current) return;
    // Noted only when the day is about to be spoken, so a change made behind another screen stays
    // pending. From the 5th to the 7th in the picker, the 7th is said once on return; from the 5th
    // to the 7th and back, nothing is said.
    last.current = day;
    say(formatDay(day, 'nameInMonth'));
  }, [isInFront, day]);
  return null;
}

type OwnCalendarProps = { team?: { id: number; logo?: string | null } };

/** The user's own training. */
function OwnCalendar({ team }: OwnCalendarProps) {
  const navigation = useNavigation<CalendarNavigation>();
  const isCoach = useIsCoach();
  // The provider wraps this form alone, so the shared state of the header cards goes when a coach
  // switches to a team or an athlete.
  return (
    <CollapsibleHeaderCardProvider>
      <PushNotificationRegistration />
      <CalendarHeader
        left={
          <>
            {isCoach && <CalendarSwitcherButton owner="Me" icon={team?.logo} rounded />}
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
      <TermsOfUsePrompt />
    </CollapsibleHeaderCardProvider>
  );
}

/** One athlete's training as the coach sees it. */
function AthleteCalendar({ athleteId, teamId }: { athleteId: number; teamId?: number }) {
  // The athlete may be undefined. The header then lacks name, picture and message button, but the
  // week view still works from the ids of the context.
  const athlete = useCoachedAthlete(athleteId);
  const isCoach = useIsCoach();
  return (
    <>
      <CalendarHeader
        left={
          <>
            <CalendarSwitcherButton owner={athlete?.fullName} icon={athlete?.imageProfile} rounded />
            {isCoach && athlete && <DirectMessageButton athlete={athlete} teamId={teamId} />}
          </>
        }
        right={
          <>
            <TodayButton />
            {isCoach && <NotificationsButton />}
          </>
        }
      >
        <MonthButton subTitle={athlete?.fullName} />
      </CalendarHeader>
      <CalendarWeekView athleteId={athleteId} teamId={teamId} />
    </>
  );
}

function DirectMessageButton({ athlete, teamId }: { athlete: AthleteEntry; teamId?: number }) {
  const navigation = useNavigation<CalendarNavigation>();
  const userId = useUserId();

  function openConversation() {
    // The event carries the id from useUserId, the route below the athlete's.
    EventTrackingService.track(SEGMENT_EVENTS['CalendarViewHeader-ButtonPressed'].key, {
      userId,
      buttonName: 'Athlete Calendar Direct Message',
    });
    // The navigator in Calendar.tsx has no screen of this name, so React Navigation passes the
    // request on to the navigators around it.
    navigation.navigate('DirectMessage', { userId: athlete.id, teamId });
  }

  return (
    <TouchArea aria-label={`Message ${athlete.firstName}`} onPress={openConversation}>
      <MessagingIcon fillColor={COLORS.BLACK} height={24} />
    </TouchArea>
  );
}

/** What is planned for a team, or for somebody invited. */
function TeamCalendar({ teamId }: { teamId: number }) {
  // As with an athlete, an undefined result costs the header its title and logo, while the week
  // view needs just the team id.
  const team = useCoachedCalendar(teamId);
  // CalendarWeekView gets neither currentUser nor an athlete id here, which sets this form apart
  // from the other two. The notifications button has no check for a coach, unlike the one in
  // AthleteCalendar.
  return (
    <>
      <CalendarHeader
        left={<CalendarSwitcherButton owner={team?.title} icon={team?.logo} />}
        right={
          <>
            <TodayButton />
            <NotificationsButton />
          </>
        }
      >
        <MonthButton subTitle={team?.title} />
      </CalendarHeader>
      <CalendarWeekView teamId={teamId} />
    </>
  );
}
