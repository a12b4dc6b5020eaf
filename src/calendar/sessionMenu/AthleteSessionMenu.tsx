/*
 * Builds the session menu for the athlete's side and hands it to SessionMenuButton. On the
 * athlete's own calendar the options change the planned workout itself, through programWorkoutId;
 * elsewhere they are those of useRescheduleSession, which leave the plan alone. An option mostly
 * just opens a picker or a question, and the change is dispatched once a day is picked or the
 * question is confirmed.
 */
import {
  copyProgramWorkout,
  deleteProgramWorkout,
  moveProgramWorkout,
} from '@/calendar/planned/programWorkoutChanges';
import { formatDay } from '@/common/dates';
import { useDayPicker } from '@/common/kit/fields/useDayPicker';
import type { MenuOption } from '@/common/kit/windows/launchActionSheet';
import { useBusy } from '@/common/useBusy';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { showAlert } from '@/platform/windows/dialog';
import { useCoachedAthlete } from '@/teams/coached';
import { selectViewedAthleteId } from '@/training/coachContext';
import { selectOpenCalendar } from '@/training/openCalendar';
import type { TrainingSession } from '@/training/trainingTransform';
import { SessionMenuButton } from './SessionMenuButton';
import { useRescheduleSession } from './useRescheduleSession';

type AthleteSessionMenuProps = {
  session: TrainingSession;
  name: string;
  isAthleteCalendar: boolean;
  onRenameTitleFrom3Dot: () => void;
};

export function AthleteSessionMenu({
  session,
  name,
  isAthleteCalendar,
  onRenameTitleFrom3Dot,
}: AthleteSessionMenuProps) {
  const athlete = useCoachedAthlete(useAppSelector(selectViewedAthleteId));
  const menu = useSessionMenu(session, isAthleteCalendar, onRenameTitleFrom3Dot);
  // The date alone is the heading when no coached athlete is found for the viewed id.
  const date = formatDay(session.dateString, 'title');
  return (
    <SessionMenuButton
      {...menu}
      sessionTitle={name}
      sheetTitle={athlete ? `${date} for ${athlete.firstName} ${athlete.lastName}` : date}
    />
  );
}

/**
 * What athletes can do with a session. One of their own calendar is theirs to plan; of any other they only
 * choose the day.
 */
function useSessionMenu(
  session: TrainingSession,
  isAthleteCalendar: boolean,
  onRenameTitleFrom3Dot: () => void,
) {
  const dispatch = useAppDispatch();
  const isOn = useFeatureFlag();
  // The calendar that a copy goes to. It can be undefined, and then picking a day copies nothing.
  const calendarId = useAppSelector((state) => selectOpenCalendar(state).teamId);
  const { rescheduleOptions, reschedulePicker } = useRescheduleSession(session);
  const { isBusy, run } = useBusy();
  const { dateString, programWorkoutId } = session;

  // Picking the day that the session already has stops at the comparison, so nothing is sent for
  // it.
  const movePicker = useDayPicker(
    (day) => day !== dateString && dispatch(moveProgramWorkout(programWorkoutId, dateString, day)),
    dateString,
  );
  // Unlike the move, this picker is given no day to start from, and the session's own day is
  // allowed: a second copy on the same day is a valid choice.
  const copyPicker = useDayPicker(
    (day) =>
      calendarId !== undefined && dispatch(copyProgramWorkout(programWorkoutId, calendarId, day, true)),
  );

  const showDeleteSessionAlert = () =>
    showAlert('Delete Session?', 'If you delete this session, any logged values will also be deleted.', [
      { text: 'No thanks', style: 'cancel' },
      {
        text: 'Yes!',
        style: 'destructive',
        // Of the actions here only the deletion goes through run, so moving and copying do not
        // make the menu busy by themselves.
        onPress: () => run(() => dispatch(deleteProgramWorkout(programWorkoutId))),
      },
    ]);

  const ownOptions: MenuOption[] = [
    ...(isOn(FEATURES.MOBILE_ATHLETE_COPY_PASTE_SESSION)
      ? [{ name: 'Copy and Paste Session', action: copyPicker.open }]
      : []),
    { name: 'Move Session', action: movePicker.open },
    { name: 'Rename Session', action: onRenameTitleFrom3Dot },
    { name: 'Delete Session', action: showDeleteSessionAlert, isDestructive: true },
  ];
  // All three pickers are handed over whichever options apply, and in a fixed order, because
  // SessionMenuButton keys them by their position.
  return {
    options: isAthleteCalendar ? ownOptions : rescheduleOptions,
    pickers: [reschedulePicker, movePicker, copyPicker],
    /** The session is being deleted, or still being made: there is nothing yet that could be moved. */
    isBusy: isBusy || programWorkoutId === 0,
  };
}
