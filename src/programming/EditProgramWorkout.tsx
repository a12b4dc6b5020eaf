import { useEffect } from 'react';
import type { AppDispatch, RootState } from '@/app/store';
import { reloadDayOfArrival } from '@/calendar/day/reloadDays';
import { selectDaysOfPlan } from '@/calendar/planned/programWorkoutChanges';
import { BounceBack } from '@/common/kit/screens/BounceBack';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useAppDispatch } from '@/core/hooks';
import { ProgramWorkoutContext, useProgramWorkoutLookup } from '@/planning/ProgramWorkoutContext';
import { reloadWorkout, sendPlans } from '@/planning/writing/sendPlans';
import { EditProgramWorkoutInCards } from '@/programming/older/EditProgramWorkoutInCards';
import { selectOpenCalendar } from '@/training/openCalendar';
import { EditSessionTemplate } from './editor/EditSessionTemplate';

type EditProgramWorkoutProps = ScreenProps<{ programWorkoutId: number }>;

/** The calendar behind the editor shows what was written, once the server has all of it. */
const finishEditing =
  (programWorkoutId: number) => async (dispatch: AppDispatch, getState: () => RootState) => {
    const calendar = selectOpenCalendar(getState());
    // The field that had the focus stores its text as it is removed with the screen, which is just happening.
    await Promise.resolve();
    if (await dispatch(sendPlans())) return;
    for (const day of selectDaysOfPlan(getState(), programWorkoutId, calendar)) {
      await dispatch(reloadDayOfArrival(day, calendar));
    }
  };

/** Writes a session on a calendar. */
export function EditProgramWorkout({ route }: EditProgramWorkoutProps) {
  const dispatch = useAppDispatch();
  const { programWorkoutId } = route.params;
  const programWorkout = useProgramWorkoutLookup(programWorkoutId);
  const isOn = useFeatureFlag();
  const workoutId = programWorkout?.workout;
  useEffect(() => {
    // Somebody may have changed the session on another device since the calendar was loaded.
    if (workoutId !== undefined) dispatch(reloadWorkout(workoutId));
    // Runs on every way out of the editor.
    return () => void dispatch(finishEditing(programWorkoutId));
  }, [dispatch, programWorkoutId, workoutId]);

  if (!programWorkout) return <BounceBack />;
  const Editor = isOn(FEATURES.MOBILE_COACH_PROGRAMMING_V3) ? EditSessionTemplate : EditProgramWorkoutInCards;
  return (
    <ProgramWorkoutContext value={programWorkoutId}>
      <Editor workoutId={programWorkout.workout} />
    </ProgramWorkoutContext>
  );
}
