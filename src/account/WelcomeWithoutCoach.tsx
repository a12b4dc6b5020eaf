/*
 * Shows a greeting with a single button in the footer, which leads on to `AccountPersonalization`.
 * It navigates rather than resets, so in a stack this screen stays underneath and the athlete can
 * come back to it.
 */
import { useNavigation } from '@react-navigation/native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { Footer } from '@/common/kit/screens/Footer';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { Header } from '@/common/kit/screens/Header';

/** Greets an athlete who has not started the onboarding. */
export function WelcomeWithoutCoach() {
  const navigation = useNavigation();
  return (
    <FullScreenView>
      <Header
        title={'Welcome to the\nVantorix Family'}
        description={"You've created your account and are almost ready to get to training."}
      />
      <Footer>
        <PrimaryButton text="Let’s Go" onPress={() => navigation.navigate('AccountPersonalization')} />
      </Footer>
    </FullScreenView>
  );
}
