import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { Footer } from '@/common/kit/screens/Footer';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { Header } from '@/common/kit/screens/Header';
import { useAppDispatch } from '@/core/hooks';
import { updateTrackAthleteOnboardingToNow } from './onboarding';

/** Ends the onboarding; the Load screen beneath sees that it was started and opens Home. */
export function AccountPersonalization() {
  const dispatch = useAppDispatch();
  return (
    <FullScreenView>
      <Header
        title="You are all set"
        description="Choosing units, notifications and a photo is not in this version yet."
      />
      <Footer>
        <PrimaryButton
          text="Go to Training"
          onPress={() => dispatch(updateTrackAthleteOnboardingToNow('mobile_app_onboarding_flow_started_at'))}
        />
      </Footer>
    </FullScreenView>
  );
}
