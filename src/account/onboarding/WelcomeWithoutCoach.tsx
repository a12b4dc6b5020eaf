/*
 * Greets without a coach and opens the personalization without an access code, so its photo steps
 * look up no coach.
 */
import { useNavigation } from '@react-navigation/native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { WelcomePage } from './WelcomePage';

/** Greets an athlete who has not started the onboarding. */
export function WelcomeWithoutCoach() {
  const navigation = useNavigation();
  // Title and description stand in braces because `\n` is a line break only in a JavaScript
  // string, not in a quoted attribute.
  return (
    <WelcomePage
      title={'Welcome to the\nVantorix Family'}
      description={
        "You've created your account and are almost ready to get to training.\n\nLet’s set up your profile."
      }
      button={<PrimaryButton text="Let’s Go" onPress={() => navigation.navigate('AccountPersonalization')} />}
    />
  );
}
