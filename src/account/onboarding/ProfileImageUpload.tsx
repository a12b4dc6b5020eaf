/*
 * Lets the newcomer pick a profile photo, or skip it, as the last of three steps. A finished
 * upload leads to the success screen, which also counts as step 3, while "Skip" ends the
 * onboarding through `useFinish`. Beside the camera stands the coach's picture if one is known
 * from the access code.
 */
import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { useProfilePhoto } from '@/account/photo/useProfilePhoto';
import { Camera } from '@/common/kit/art/Camera';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { TertiaryButton } from '@/common/kit/buttons/TertiaryButton';
import { StepScreen } from '@/common/kit/screens/StepScreen';
import { useIsCoach } from '@/core/user/useIsCoach';
import type { OnboardingNavigation } from './AccountPersonalization';
import { AvatarConnectGold } from './AvatarConnectGold';
import { FractionCompleteBar } from './FractionCompleteBar';
import { useJoinedCoachImage } from './joinedCoach';
import { useFinish } from './useFinish';

export function ProfileImageUpload() {
  const navigation = useNavigation<OnboardingNavigation>();
  const isCoach = useIsCoach();
  const coachImage = useJoinedCoachImage();
  // Goes to a different tab of 'Home' for coaches than for athletes.
  const finish = useFinish();
  // "Back" works even during an upload, so this callback can run when another step is in front.
  // Without the check on the focus it would pull the person out of that step and onto the success
  // screen.
  const { isUploading, choosePhoto } = useProfilePhoto(() => {
    // Whoever has gone on while the photo was sent stays where they are.
    if (navigation.isFocused()) navigation.navigate('ProfileImageUploadSuccess');
  });
  // `isUploading` both disables "Skip" and shows the activity on it, so nobody ends the onboarding
  // with that button halfway through an upload. The button that picks the photo is in the body of
  // the screen, and the slot for the buttons holds the two ways out.
  return (
    <StepScreen
      picture={
        <>
          <FractionCompleteBar step={3} total={3} />
          {coachImage ? <AvatarConnectGold rightImageUrl={coachImage} /> : <Camera width={75} />}
        </>
      }
      title="Upload a Photo"
      description={
        isCoach
          ? 'Your athletes will see this in messages and training sessions.'
          : 'Your photo will be used in your profile, in leaderboards, and when you share your sessions on Instagram.'
      }
      buttons={
        <>
          <TertiaryButton text="Skip" disabled={isUploading} showActivity={isUploading} onPress={finish} />
          <SecondaryButton text="Back" onPress={navigation.goBack} />
        </>
      }
    >
      <View style={{ marginHorizontal: 24 }}>
        <PrimaryButton text="Select Photo" onPress={choosePhoto} />
      </View>
    </StepScreen>
  );
}
