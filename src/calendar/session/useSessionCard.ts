import { useNavigation } from '@react-navigation/native';
import type { AppDispatch, RootState } from '@/app/store';
import type { CalendarNavigation } from '@/calendar/routes';
import { launchRescheduleAlert } from '@/calendar/sessionMenu/rescheduling';
import { EventTrackingService } from '@/core/EventTrackingService';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { setCurrentSession } from '@/core/ui';
import { SEGMENT_EVENTS } from '@/core/usageEvents';
import { setStartTime } from '@/training/editing';
import { isOnOwnCalendar } from '@/training/saving';
import {
  getSessionDurationInMinutes,
  getSessionExerciseCount,
  getSessionPercentComplete,
  getSessionTotalBlockCount,
} from '@/training/sessionStatistics';
import type { TrainingSession } from '@/training/trainingTransform';

/** What one session's card knows beyond its record, and the ways from it into logging. */
export function useSessionCard(session: TrainingSession) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<CalendarNavigation>();

  const isAthleteCalendar = useAppSelector(({ user }) => isOnOwnCalendar(session, user));
  const hasSurveyPage = useAppSelector(
    ({ training }) => Boolean(session.preWorkoutSurvey) && session.id in training.surveyLookup,
  );
  const pagesBeforeBlocks = (session.instruction?.trim() ? 1 : 0) + (hasSurveyPage ? 1 : 0);

  const openLogging = () =>
    navigation.navigate('Logging', { screen: 'LoggingModal', params: { sessionId: session.id } });

  function launchSession() {
    trackSessionStarted(session);
    dispatch(launchRescheduleAlert(session));
    dispatch(setCurrentSession(session));
    openLogging();
  }

  function launchSessionWithTimer() {
    launchSession();
    if (!session.startedAt) dispatch(setStartTime(session));
  }

  function launchBlock(blockIndex: number) {
    dispatch(trackSessionOpened(session));
    dispatch(setCurrentSession(session, blockIndex, pagesBeforeBlocks));
    openLogging();
  }

  return {
    isAthleteCalendar,
    launchSession,
    launchSessionWithTimer,
    launchBlock,
    // The instructions are the last page before the blocks.
    launchCoachInstructionsBlock: () => launchBlock(-1),
  };
}

const trackSessionStarted = ({ teamId, dateString, programWorkoutId }: TrainingSession) =>
  EventTrackingService.track(SEGMENT_EVENTS.SessionStarted.key, {
    teamPrescribedId: teamId,
    dateSessionPrescribed: dateString,
    programWorkoutId,
  });

const trackSessionOpened =
  (session: TrainingSession) => (_dispatch: AppDispatch, getState: () => RootState) => {
    const { blockLookup, exerciseLookup } = getState().training;
    EventTrackingService.track(SEGMENT_EVENTS.SessionOpened.key, {
      teamPrescribedId: session.teamId,
      dateSessionPrescribed: session.dateString,
      programWorkoutId: session.programWorkoutId,
      percentCompleted: getSessionPercentComplete(session.blocks, blockLookup, exerciseLookup),
      trainingTime: getSessionDurationInMinutes(session.startedAt, session.endedAt),
      notes: session.notes,
      blockCount: getSessionTotalBlockCount(session.blocks),
      exerciseCount: getSessionExerciseCount(session.blocks, blockLookup),
      notesPublic: session.publicNotes,
      intensity: session.rpe,
    });
  };
