/*
 * Shows the newly uploaded photo and closes the third step. If the person came with an access code
 * and the coach has a picture, both pictures appear side by side, otherwise just the person's own.
 * "Next" ends the onboarding through `useFinish`, "Back" returns to the upload, and both are
 * reported first.
 */
import { useNavigation } from '@react-navigation/native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { StepScreen } from '@/common/kit/screens/StepScreen';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useProfileImageUrl } from '@/core/user/useProfileImageUrl';
import { useUserId } from '@/core/user/useUserId';
import { AvatarConnect } from '@/teams/joining/AvatarConnect';
import { FractionCompleteBar } from './FractionCompleteBar';
import { useJoinedCoachImage } from './joinedCoach';
import { useFinish } from './useFinish';

export function ProfileImageSuccess() {
  const navigation = useNavigation();
  const userId = useUserId();
  const ownImage = useProfileImageUrl();
  // Undefined without an access code, while the coach is being loaded and when the coach has no
  // picture. The screen then starts with the single avatar and may change to the pair once the
  // answer arrives.
  const coachImage = useJoinedCoachImage();
  const finish = useFinish();
  // Builds a handler for one button, to be run on the tap. Tracking comes before `move`, and the
  // button's name fills both fields of the event, so 'Back' is sent as `button` and as
  // `buttonText`.
  const leave = (button: string, move: () => void) => () => {
    EventTrackingService.track(SEGMENT_EVENTS.OnboardingProfilePhotoSuccessScreenExited.key, {
      userId,
      button,
      buttonText: button,
    });
    move();
  };
  return (
    <StepScreen
      picture={
        <>
          <FractionCompleteBar step={3} total={3} />
          {coachImage ? (
            <AvatarConnect leftImageUrl={ownImage} rightImageUrl={coachImage} />
          ) : (
            <Avatar url={ownImage} diameter={110} />
          )}
        </>
      }
      title="Awesome!"
      description="This avatar will appear on your profile and on your sessions in the calendar."
      buttons={
        <>
          <PrimaryButton text="Next" onPress={leave('Next', finish)} />
          <SecondaryButton text="Back" onPress={leave('Back', navigation.goBack)} />
        </>
      }
    />
  );
}
