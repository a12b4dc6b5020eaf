/*
 * Greets a user who is not signed in with a picture, the logo and the ways to a new account or the
 * login. Leaving by either of those two is tracked before the navigation. Alpha builds get a
 * further button that leads to the choice of server.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isAlphaBuild } from '@/account/isAlphaBuild';
import { Logo } from '@/common/kit/art/Logo';
import { Scene, type SceneName } from '@/common/kit/art/Scene';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { TertiaryButton } from '@/common/kit/buttons/TertiaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { SystemSigns } from '@/common/kit/screens/SystemSigns';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';

/** A picture for each day of the week, Sunday first. */
const PICTURES: SceneName[] = ['lifter', 'kettlebell', 'runner', 'rack', 'lifter', 'kettlebell', 'runner'];

/** The picture of the day on which the app was started. */
const picture = PICTURES[new Date().getDay()];

/** The first screen of a device without a session. */
export function Welcome() {
  // The picture was chosen when the module loaded, not here. An app started on a Wednesday,
  // getDay() 3, shows 'rack' and keeps it past midnight until the next start.
  const navigation = useNavigation();
  // The inset is added to the buttons' own padding, so an inset of 34 puts 34 plus two increments
  // below the last button. With no inset the two increments remain.
  const { bottom } = useSafeAreaInsets();
  // Returns the handler instead of running it, so the buttons can call leave(...) while rendering
  // without tracking or navigating yet.
  const leave = (route: 'NewAccount' | 'Login', button: string, buttonText: string) => () => {
    // The tracked names are fixed keys, independent of the labels: "Create Account" is reported as
    // 'imNewHere'. A new label therefore leaves the statistics as they are.
    EventTrackingService.track(SEGMENT_EVENTS.OnboardingWelcomeScreenExited.key, { button, buttonText });
    navigation.navigate(route);
  };
  return (
    <View style={styles.screen} testID="welcome">
      <SystemSigns on="dark" />
      <View style={styles.picture} testID="welcome-image">
        <Scene subject={picture} fadesFrom={0.5} />
      </View>
      <View style={styles.logo}>
        <Logo height={40} />
      </View>
      <View
        style={[styles.buttons, { paddingBottom: bottom + 2 * PADDING_INCREMENT }]}
        testID="welcome-navigation"
      >
        <PrimaryButton text="Create Account" onPress={leave('NewAccount', 'signUp', 'imNewHere')} />
        <TertiaryButton
          text="Log In"
          onPress={leave('Login', 'signIn', 'imARegular')}
          style={styles.onWhite}
        />
        {isAlphaBuild && (
          <TertiaryButton
            text="API"
            onPress={() => navigation.navigate('ApiConfiguration')}
            style={styles.onWhite}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The picture takes the height that the logo and the buttons leave over, and cuts off what reaches
 * beyond it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.GRADIENT_BEDROCK_BLACK_FULL_OPACITY },
  picture: { flex: 1, overflow: 'hidden' },
  logo: { alignItems: 'center', paddingTop: 7 * PADDING_INCREMENT, paddingBottom: PADDING_INCREMENT },
  buttons: { paddingHorizontal: 2 * PADDING_INCREMENT },
  onWhite: { backgroundColor: COLORS.WHITE },
});
