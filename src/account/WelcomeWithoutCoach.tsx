import { useNavigation } from '@react-navigation/native';
import { Footer } from '@/common/Footer';
import { FullScreenView } from '@/common/FullScreenView';
import { Header } from '@/common/Header';
import { PrimaryButton } from '@/common/PrimaryButton';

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
