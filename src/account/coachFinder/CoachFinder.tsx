/*
 * Opens the coach finder with a welcome page. "Find My Coach" goes to the first question and hands
 * it the `ONBOARDING` flow, which the question screens compare with the same constant to mark
 * their usage events.
 */
import { useNavigation } from '@react-navigation/native';
import { WelcomePage } from '@/account/onboarding/WelcomePage';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { COLORS } from '@/common/kit/look/theme';
import type { CoachFinderNavigation } from './Marketplace';

/** Where the visit comes from, for the usage events. */
export const ONBOARDING = 'onboarding';

export function CoachFinder() {
  // Typed by the steps of `Marketplace`, so a wrong screen name or a missing `flow` fails at
  // compile time.
  const navigation = useNavigation<CoachFinderNavigation>();
  return (
    <WelcomePage
      title="Be Your Best"
      button={
        <>
          <PrimaryButton
            text="Find My Coach"
            onPress={() => navigation.navigate('ProductQuestions', { flow: ONBOARDING })}
          />
          <SecondaryButton text="Back" onPress={navigation.goBack} style={{ color: COLORS.ALWAYS_WHITE }} />
        </>
      }
    />
  );
}
