/*
 * Shows one team's sessions for one day as cards, read from the store by date and team. Pulling to
 * refresh and retrying dispatch the same load, and the plus button and the empty day share one way
 * to create a session.
 */
import { useNavigation } from '@react-navigation/native';
import { DayList } from '@/calendar/DayList';
import { DayNotLoaded } from '@/calendar/DayNotLoaded';
import { selectProgramWorkoutsOfDay } from '@/calendar/dayItems';
import { EmptyDay } from '@/calendar/EmptyDay';
import { PlusButton } from '@/calendar/PlusButton';
import type { CalendarNavigation } from '@/calendar/routes';
import { LoadingState } from '@/common/LoadingState';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { dayKey } from '@/core/marks';
import { addNewProgramWorkout } from './addNewProgramWorkout';
import { getTeamCalendarForDay } from './loading';
import { ProgramWorkoutCard } from './ProgramWorkoutCard';

/** What is planned for a team on a day, "YYYY-MM-DD". */
export function TeamCalendarDay({ teamId, date }: { teamId: number; date: string }) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<CalendarNavigation>();
  const programWorkouts = useAppSelector((state) => selectProgramWorkoutsOfDay(state, date, teamId));
  const isLoading = useAppSelector(({ template }) => dayKey(date, teamId) in template.loading);

  const refresh = () => dispatch(getTeamCalendarForDay(teamId, date));
  // The callback runs only if the server created the session, and after its records were
  // dispatched, so the editor can look up the id it is given. On failure nothing is opened.
  const createSession = () =>
    dispatch(
      addNewProgramWorkout(date, teamId, (programWorkoutId) =>
        navigation.navigate('EditProgramWorkout', { programWorkoutId }),
      ),
    );

  // Sessions that are already there stay visible during a reload; the loading state is for a day
  // with nothing to show yet.
  if (isLoading && !programWorkouts?.length) return <LoadingState />;
  // Undefined means never loaded and offers a retry. An empty array is a loaded day without
  // sessions and goes on to the list, whose filler takes the day number from the date's last two
  // characters: "07" becomes 7.
  if (!programWorkouts) return <DayNotLoaded onRetry={refresh} />;

  return (
    <DayList
      cards={programWorkouts.map(({ id }, index) => (
        <ProgramWorkoutCard
          key={id}
          programWorkoutId={id}
          isLastCard={index === programWorkouts.length - 1}
        />
      ))}
      cardsAtFirst={4}
      filler={<EmptyDay day={Number(date.slice(-2))} createSession={createSession} />}
      onRefresh={refresh}
    >
      <PlusButton label="Create session" onPress={createSession} />
    </DayList>
  );
}
