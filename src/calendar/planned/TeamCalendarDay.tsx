/*
 * Shows a team's planned sessions of one day from the store as a list of cards, with a button to
 * plan another. A refresh asks for the week by this date, and the result arrives through the
 * selectors.
 */
import { PlusButton } from '@/calendar/adding/PlusButton';
import { DayList } from '@/calendar/day/DayList';
import { selectProgramWorkoutsOfDay } from '@/calendar/day/dayItems';
import { DayNotLoaded, EmptyDay } from '@/calendar/day/EmptyDay';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { dayKey } from '@/core/marks';
import { getTeamCalendarForWeek } from '@/planning/loading';
import { ProgramWorkoutCard } from './ProgramWorkoutCard';
import { usePlanSession } from './usePlanSession';

/** What is planned for a team on a day, "YYYY-MM-DD". */
export function TeamCalendarDay({ teamId, date }: { teamId: number; date: string }) {
  const dispatch = useAppDispatch();
  const { online, showOfflineAlert } = useOfflineAlertMode();
  // Undefined means that nothing is known of the day, an empty list that nothing is planned. The
  // two lead to different screens below.
  const programWorkouts = useAppSelector((state) => selectProgramWorkoutsOfDay(state, date, teamId));
  // The presence of the key counts, not the value stored under it.
  const isLoading = useAppSelector(({ template }) => dayKey(date, teamId) in template.loading);

  async function refresh() {
    // A failure comes back as a value here; nothing returned means that the week was loaded.
    const failure = await dispatch(getTeamCalendarForWeek(teamId, date));
    if (failure) dispatch(reportFailure('Calendar Not Refreshed', failure));
  }
  const { planSession, isPlanning } = usePlanSession(teamId, date);

  // Loading is asked first, so that an unknown day on its way does not offer a retry. Cards that
  // are already there stay during a refresh.
  if (isLoading && !programWorkouts?.length) return <LoadingState />;
  if (!programWorkouts) return <DayNotLoaded onRetry={refresh} />;

  // Places count from 1 while the index counts from 0. The filler gets the day of the month as a
  // number: "2026-03-02" gives 2.
  return (
    <DayList
      cards={programWorkouts.map(({ id }, index) => (
        <ProgramWorkoutCard
          key={id}
          programWorkoutId={id}
          place={index + 1}
          isLastCard={index === programWorkouts.length - 1}
        />
      ))}
      cardsAtFirst={4}
      filler={<EmptyDay day={Number(date.slice(-2))} createSession={planSession} isPlanning={isPlanning} />}
      onRefresh={refresh}
    >
      <PlusButton
        label="Create session"
        isBusy={isPlanning}
        onPress={online ? planSession : showOfflineAlert}
      />
    </DayList>
  );
}
