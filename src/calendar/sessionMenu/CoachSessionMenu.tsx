/*
 * Puts two sets of options into one menu. Those of useRescheduleSession move the session of the
 * athlete being viewed, while those of usePlanOptions act on the program workout behind it. Each
 * set brings its own picker, and both pickers are rendered along with the button.
 */
import { useNavigation } from '@react-navigation/native';
import { useProgramWorkoutMenu } from '@/calendar/planned/useProgramWorkoutMenu';
import type { CalendarNavigation } from '@/calendar/routes';
import type { MenuOption } from '@/common/kit/windows/launchActionSheet';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useAppSelector } from '@/core/hooks';
import type { ProgramWorkoutRecord } from '@/planning/template';
import { useCoachedAthlete } from '@/teams/coached';
import { selectViewedAthleteId } from '@/training/coachContext';
import type { TrainingSession } from '@/training/trainingTransform';
import { SessionMenuButton } from './SessionMenuButton';
import { useRescheduleSession } from './useRescheduleSession';

type CoachSessionMenuProps = { session: TrainingSession; name: string; programWorkout: ProgramWorkoutRecord };

/** For a session that the coach has planned: the athlete's day, and the plan itself. */
export function CoachSessionMenu({ session, name, programWorkout }: CoachSessionMenuProps) {
  const athlete = useCoachedAthlete(useAppSelector(selectViewedAthleteId));
  // These options are there for a subscribed program as well, since they do not touch the plan.
  const { rescheduleOptions, reschedulePicker } = useRescheduleSession(session);
  // Only work on the plan makes the button busy; a move of the athlete's session does not.
  const { planOptions, copyPicker, isBusy } = usePlanOptions(programWorkout);
  return (
    <SessionMenuButton
      options={[...rescheduleOptions, ...planOptions]}
      pickers={[reschedulePicker, copyPicker]}
      isBusy={isBusy}
      sessionTitle={name}
      sheetTitle={athlete ? `Edit Session for ${athlete.firstName} ${athlete.lastName}` : 'Edit Session'}
    />
  );
}

/**
 * Returns the picker and the busy state even when no option is offered, so the caller can render
 * the same elements in either case.
 */
function usePlanOptions(programWorkout: ProgramWorkoutRecord) {
  const navigation = useNavigation<CalendarNavigation>();
  const isOn = useFeatureFlag();
  // Called before canEdit is known to matter, because a hook has to run on each render.
  const { copyPicker, unpublish, showDeleteSessionAlert, isBusy } = useProgramWorkoutMenu(programWorkout);

  // A subscribed program's sessions belong to somebody else.
  const canEdit = isOn(FEATURES.MOBILE_COACH_PROGRAMMING_V1) && !programWorkout.isSubscription;
  // An empty list leaves the coach with the reschedule options. Unpublishing needs a feature of
  // its own on top of the one for editing.
  const planOptions: MenuOption[] = canEdit
    ? [
        {
          name: 'Edit Session',
          action: () => navigation.navigate('EditProgramWorkout', { programWorkoutId: programWorkout.id }),
        },
        { name: 'Copy and Paste Session', action: copyPicker.open },
        ...(isOn(FEATURES.MOBILE_COACH_PUBLISH) ? [{ name: 'Unpublish Session', action: unpublish }] : []),
        { name: 'Delete Session', action: showDeleteSessionAlert, isDestructive: true },
      ]
    : [];
  return { planOptions, copyPicker, isBusy };
}
