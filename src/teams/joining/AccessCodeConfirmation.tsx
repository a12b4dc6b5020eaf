/*
 * Looks up an access code, shows whose it is and joins the team or program behind it. The outer
 * component settles the loading and failure cases, so that the inner one can rely on a team id and
 * a user id. A successful join first updates the calendar filter and the memberships, then moves
 * on: a program goes to the question of its first day, anything else straight to the way out that
 * useGoOn chooses. Both exits, joining and going back, are recorded as usage events.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { showTeam } from '@/calendar/showTeam';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { FullLoadingScreen } from '@/common/kit/screens/FullLoadingScreen';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { StepScreen } from '@/common/kit/screens/StepScreen';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useBusy } from '@/common/useBusy';
import { alertFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { useProfileImageUrl } from '@/core/user/useProfileImageUrl';
import { MEMBERSHIP_KINDS } from '@/core/user/user';
import { joinTeam, type TeamAccess, useTeamAccessQuery } from '@/teams/api';
import { followMemberships } from '@/teams/followMemberships';
import { AvatarConnect } from './AvatarConnect';
import { useGoOn } from './useGoOn';

type AccessCodeConfirmationProps = ScreenProps<{
  accessCode: string;
  /** Found by the person's address, not typed. */
  isAutomatic?: boolean;
  /** The person is no newcomer and goes back into the app afterwards. */
  skipWelcomeView?: boolean;
}>;

/** Says whose code it is, and joins. */
export function AccessCodeConfirmation({ route }: AccessCodeConfirmationProps) {
  const navigation = useNavigation();
  const { currentData: access, error, refetch } = useTeamAccessQuery(route.params.accessCode);
  const { id } = useCurrentUser();
  // Comes before the look at the error, so an access that is already there stays on screen even if
  // a later request for it fails.
  if (access?.team_id && id) return <Confirmation access={access} {...route.params} />;
  // Right after sign-up the user's own record may still be loading.
  if (!error && (!access || access.team_id)) return <FullLoadingScreen />;
  // Reached with an error, or with an answer that has no team_id. The second case brings no error
  // of its own, so the reason 'gone' fills in for it.
  return (
    <FullScreenView>
      <LoadFailed what="Access Code" error={error ?? { reason: 'gone' }} retry={refetch} />
      <SecondaryButton text="Back" onPress={() => navigation.goBack()} />
    </FullScreenView>
  );
}

/**
 * Takes over the route's parameters as they are and adds the loaded access, which is not optional
 * here: the caller has to have it first.
 */
type ConfirmationProps = AccessCodeConfirmationProps['route']['params'] & { access: TeamAccess };

function Confirmation({
  access,
  accessCode,
  isAutomatic = false,
  skipWelcomeView = false,
}: ConfirmationProps) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const { name_first } = useCurrentUser();
  const profileImage = useProfileImageUrl();
  const { isBusy, run } = useBusy();
  const goOn = useGoOn(accessCode, skipWelcomeView);
  const { team_id: teamId, program_id: programId } = access;
  // The ids are spread in last, so an exit can add fields but cannot replace the team or the
  // program.
  const track = (exit: object) =>
    EventTrackingService.track(SEGMENT_EVENTS.OnboardingConnectScreenExited.key, {
      ...exit,
      teamId,
      programId,
    });

  // Runs through useBusy, whose isBusy shows the activity on the button. The event is recorded
  // before the request, so it counts the attempt, also one that fails.
  async function connect() {
    track({ button: 'join', buttonText: 'connect' });
    const { data, error } = await joinTeam(accessCode, teamId);
    if (error) {
      // A failure because the person is signed out ends without an alert here; any other failure
      // is shown. Either way the screen stays and nothing in the store is changed by this method.
      if (error.reason !== 'signedOut') alertFailure('Not Connected', error);
      return;
    }
    // The server may answer with another team than the code names: if the code names 41 and the
    // reply says 7, then 7 is shown and followed. Without an id in the reply, the code's own team
    // counts.
    const joinedId = data.team_id ?? teamId;
    // The calendar's filter may still hide the team, from when the person left it.
    dispatch(showTeam(joinedId));
    // Not awaited: the calendar's weeks load while the person reads the next screen.
    dispatch(followMemberships({ teamId: joinedId }));
    // The person may have left the screen during the request. The join still counts, so the store
    // is updated above this line, but they are not pulled away from where they are now.
    if (!navigation.isFocused()) return;
    // A program needs a first day before it can be placed on the calendar, so the next screen asks
    // for it. The other kinds go on without a day, and useGoOn then takes today.
    if (access.program_type === MEMBERSHIP_KINDS.PROGRAM) {
      navigation.navigate('PlaceProgram', { accessCode, skipWelcomeView });
    } else goOn();
  }

  function goBack() {
    track({
      button: 'goBack',
      buttonText: 'wrong coach? go back',
      connectedAutomatically: isAutomatic,
    });
    navigation.goBack();
  }

  return (
    <StepScreen
      picture={<AvatarConnect leftImageUrl={profileImage} rightImageUrl={access.coach_image_profile} />}
      title={name_first ? `Hey ${name_first}!` : 'Hey!'}
      description={describeCoach(access)}
      buttons={
        <>
          <PrimaryButton text="Connect" showActivity={isBusy} onPress={() => run(connect)} />
          <SecondaryButton text="Wrong Coach? Go back." onPress={goBack} />
        </>
      }
    >
      <Paragraph maxFontSizeMultiplier={2.7} style={styles.code}>
        {isAutomatic ? 'We’ve been able to\nautomatically input your\naccess code:\n' : 'Access Code:\n'}
        {access.access_code.toUpperCase()}
      </Paragraph>
    </StepScreen>
  );
}

/**
 * With the last name Brooks and the team title 'varsity' the text ends in 'Coach Brooks and join',
 * then 'Varsity' on the next line. The first name steps in when there is no last name.
 */
function describeCoach({ coach_name_last, coach_name_first, program_type, team_title }: TeamAccess) {
  const who = `You’re about to connect with\nCoach ${coach_name_last || coach_name_first}`;
  // An empty title has to leave here too, since the line below reads its first character and would
  // throw without one.
  if (program_type === MEMBERSHIP_KINDS.ONE_TO_ONE || !team_title) return who;
  return `${who} and join\n${team_title[0].toUpperCase()}${team_title.slice(1)}`;
}

const styles = StyleSheet.create({
  code: { fontSize: 14, fontWeight: 'bold', textAlign: 'center' },
});
