/*
 * Congratulates the athlete at the end of the onboarding. The single button reports the tap and
 * then opens 'Home'.
 */
import { useNavigation } from '@react-navigation/native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useUserId } from '@/core/user/useUserId';
import { WelcomePage } from './WelcomePage';

export function FinishOnboarding() {
  const navigation = useNavigation();
  const userId = useUserId();
  const goToTraining = () => {
    EventTrackingService.track(SEGMENT_EVENTS.OnboardingFinalGoToTrainingScreenExited.key, {
      userId,
      button: 'Next',
      buttonText: 'Go to Training',
    });
    // With `pop` the stack goes back to a 'Home' it already holds and drops the screens above it,
    // in place of putting a second 'Home' on top of the onboarding.
    navigation.navigate('Home', undefined, { pop: true });
  };
  return (
    <WelcomePage
      title="Congrats!"
      description="You’re taking the next big step in your training journey. Get ready to Be Your Best and set new PRs!"
      button={<PrimaryButton text="Go to Training" onPress={goToTraining} />}
    />
  );
}
