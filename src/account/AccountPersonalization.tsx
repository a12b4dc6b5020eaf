/*
 * Shows the last onboarding screen, whose one button records a time on the account and then leads
 * to the training screens.
 */
import { useNavigation } from '@react-navigation/native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { Footer } from '@/common/kit/screens/Footer';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { Header } from '@/common/kit/screens/Header';
import { useAppDispatch } from '@/core/hooks';
import { updateTrackAthleteOnboardingToNow } from './onboarding';

/** Ends the onboarding. */
export function AccountPersonalization() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const goToTraining = () => {
    // Not awaited, so the move to Home doesn't depend on how the update turns out.
    dispatch(updateTrackAthleteOnboardingToNow('mobile_app_onboarding_flow_started_at'));
    // With pop, navigation returns to a Home that is already in the stack instead of adding a
    // second one.
    navigation.navigate('Home', undefined, { pop: true });
  };
  return (
    <FullScreenView>
      <Header
        title="You are all set"
        description="Choosing units, notifications and a photo is not in this version yet."
      />
      <Footer>
        <PrimaryButton text="Go to Training" onPress={goToTraining} />
      </Footer>
    </FullScreenView>
  );
}
