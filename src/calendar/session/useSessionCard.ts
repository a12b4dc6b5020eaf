/*
 * Takes a session from its card into logging, by two kinds of way that share openLogging. Starting
 * the session reports a start and may raise the question of moving it to today; going straight to
 * a page reports an opening and asks nothing. Either way openLogging first asks for a reload,
 * except for a session that is local to the device, then starts logging in the store and last
 * navigates to the modal.
 */
import { useNavigation } from '@react-navigation/native';
import type { AppDispatch, RootState } from '@/app/store';
import type { CalendarNavigation } from '@/calendar/routes';
import { launchRescheduleAlert } from '@/calendar/sessionMenu/rescheduling';
import { HapticFeedback } from '@/common/kit/buttons/HapticFeedback';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { type LoggingPage, startLogging } from '@/logging/openSession';
import { generateSessionEventPayload } from '@/logging/sessionEventPayload';
import { startClock } from '@/training/editing';
import { isOnOwnCalendar } from '@/training/saving';
import type { TrainingSession } from '@/training/trainingTransform';
import { reloadSession } from './reloadSession';

/** What one session's card knows beyond its record, and the ways from it into logging. */
export function useSessionCard(session: TrainingSession) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<CalendarNavigation>();

  const isAthleteCalendar = useAppSelector(({ user }) => isOnOwnCalendar(session, user));

  function openLogging(page?: LoggingPage) {
    // The coach may have corrected it since the calendar was loaded.
    if (!session.isLocalToDevice) dispatch(reloadSession(session.id, { isAskedFor: false }));
    // The page travels through the store alone: the route below gets nothing but the session's id.
    dispatch(startLogging(session.id, page));
    navigation.navigate('Logging', { screen: 'LoggingModal', params: { sessionId: session.id } });
  }

  function launchSession() {
    trackSessionStarted(session);
    // The question does not hold up logging, which opens while it is still unanswered.
    dispatch(launchRescheduleAlert(session));
    openLogging();
  }

  function launchSessionWithTimer() {
    HapticFeedback.tap();
    launchSession();
    // Follows launchSession, so that logging has been started for this session before its clock
    // is.
    dispatch(startClock(session.id));
  }

  function launchPage(page: LoggingPage) {
    dispatch(trackSessionOpened(session));
    openLogging(page);
  }

  return {
    isAthleteCalendar,
    launchSession,
    launchSessionWithTimer,
    launchBlock: launchPage,
    launchCoachInstructionsBlock: () => launchPage('instructions'),
  };
}

const trackSessionStarted = ({ teamId, dateString, programWorkoutId }: TrainingSession) =>
  EventTrackingService.track(SEGMENT_EVENTS.SessionStarted.key, {
    teamPrescribedId: teamId,
    dateSessionPrescribed: dateString,
    programWorkoutId,
  });

/**
 * A thunk, so that the training state is read at the moment of opening and the card need not
 * subscribe to it.
 */
const trackSessionOpened =
  (session: TrainingSession) => (_dispatch: AppDispatch, getState: () => RootState) => {
    EventTrackingService.track(
      SEGMENT_EVENTS.SessionOpened.key,
      generateSessionEventPayload(session, getState().training),
    );
  };
