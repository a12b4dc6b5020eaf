/*
 * Lets a person choose the first day of a program they have joined and puts it on their calendar.
 * The outer component finds the program by matching the code's team id with the loaded
 * memberships, and covers loading and failure. The inner one turns the chosen range into a
 * placement and remembers its id beyond the life of the screen. That id, looked up again in the
 * memberships, decides whether the next press of Next moves a placement or adds one.
 */
import { useNavigation } from '@react-navigation/native';
import { ProgramCard } from '@/calendar/adding/ProgramCard';
import { useDateRange } from '@/calendar/adding/useDateRange';
import { CalendarPage } from '@/common/kit/art/CalendarPage';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { FullLoadingScreen } from '@/common/kit/screens/FullLoadingScreen';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { StepScreen } from '@/common/kit/screens/StepScreen';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { useBusy } from '@/common/useBusy';
import { useKept } from '@/common/useKept';
import { alertFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { useUserId } from '@/core/user/useUserId';
import { type SubscriptionEntry, useMembershipsQuery, useTeamAccessQuery } from '@/teams/api';
import { placeProgram } from '@/teams/memberships/placements';
import { ProgramDateRangePicker } from '@/teams/ProgramDateRangePicker';
import { useGoOn } from './useGoOn';

type PlaceProgramProps = ScreenProps<{ accessCode: string; skipWelcomeView: boolean }>;

/** Asks when the program begins that was just joined. */
export function PlaceProgram({ route }: PlaceProgramProps) {
  const navigation = useNavigation();
  const { accessCode } = route.params;
  const { data: access } = useTeamAccessQuery(accessCode);
  const { data: memberships, error, isFetching, refetch } = useMembershipsQuery();
  // While the access is still loading its team id is undefined, so no program is found and the
  // loading screen below shows.
  const program = memberships?.find(({ id }) => id === access?.team_id);
  // A program that is already in the list is shown even while the list is being fetched again, so
  // a refresh does not throw away the chosen day.
  if (program) {
    const coachName = `${access?.coach_name_first ?? ''} ${access?.coach_name_last ?? ''}`.trim();
    return <Placement program={program} coachName={coachName} {...route.params} />;
  }
  // Right after joining, the loaded list may be from before the join. As long as a newer one is on
  // its way, a program that is not in it is no failure yet.
  if (isFetching || !access) return <FullLoadingScreen />;
  // The list has arrived or failed, and the program is not in it. Without an error of the request
  // the reason is 'gone', and a retry fetches the memberships again.
  return (
    <FullScreenView>
      <LoadFailed what="Program" error={error ?? { reason: 'gone' }} retry={refetch} />
      <SecondaryButton text="Back" onPress={() => navigation.goBack()} />
    </FullScreenView>
  );
}

type PlacementProps = PlaceProgramProps['route']['params'] & {
  program: SubscriptionEntry;
  coachName: string;
};

function Placement({ program, coachName, accessCode, skipWelcomeView }: PlacementProps) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const { isBusy, run } = useBusy();
  const goOn = useGoOn(accessCode, skipWelcomeView);
  // Part of the key below, so that another person who signs in does not take over this placement.
  const userId = useUserId();
  // The placement made here is remembered: whoever comes back to this screen moves it to another day and adds no second one,
  // unless the program was taken off the calendar meanwhile.
  const [placedId, setPlacedId] = useKept(`placement of program ${program.id} by ${userId}`, 0);
  // The id alone is not enough: it must still be among the program's placements. If 5 is
  // remembered but the list no longer has it, placement is undefined and a new one is added.
  const placement = program.calendarInstances?.find(({ id }) => id === placedId);
  // Coming back, the picker starts from the day that was placed before.
  const dateRange = useDateRange(program.lengthWeeks, placement?.start_date ?? undefined);

  async function place() {
    const { startDate } = dateRange;
    const { data, error } = await dispatch(placeProgram(program.id, startDate, placement));
    // A success stores the id of the placement, and 'gone' resets it to 0 so that the next attempt
    // adds a new one. Any other failure leaves it alone: with 5 remembered, a lost connection
    // keeps 5, and the next attempt still moves that placement.
    if (!error || error.reason === 'gone') setPlacedId(data?.id ?? 0);
    if (error) {
      if (error.reason !== 'signedOut') alertFailure('Program Not Added', error);
      return;
    }
    // The chosen day is passed on, so whoever skips the welcome sees the calendar at the program's
    // start and not at today. Nobody who has left the screen meanwhile is moved.
    if (navigation.isFocused()) goOn(startDate);
  }

  return (
    <StepScreen
      picture={<CalendarPage size={100} />}
      title="Get With The Program"
      description={'Select when you’d like to start or end\nyour program.'}
      buttons={
        <>
          <PrimaryButton text="Next" showActivity={isBusy} onPress={() => run(place)} />
          <SecondaryButton text="Back" onPress={() => navigation.goBack()} />
        </>
      }
    >
      <ProgramCard
        title={program.title}
        logo={program.logo}
        name={coachName}
        duration={program.lengthWeeks ?? 0}
      />
      <ProgramDateRangePicker {...dateRange} />
    </StepScreen>
  );
}
