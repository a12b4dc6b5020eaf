/*
 * Shows the logo and name on a dark ground, with the way to the login below them. Pressing "Log
 * In" first reports that the screen is being left and then navigates to `Login`. Alpha builds get
 * a second button, which opens the choice of the server.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Logo } from '@/common/kit/art/Logo';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { TertiaryButton } from '@/common/kit/buttons/TertiaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H1 } from '@/common/kit/text/H1';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { isAlphaBuild } from './isAlphaBuild';

/** The first screen of a device without a session. */
export function Welcome() {
  const navigation = useNavigation();
  // Added to the padding under the buttons, so that they stay clear of a home indicator at the
  // lower edge.
  const { bottom } = useSafeAreaInsets();
  // A stack keeps this screen mounted beneath the ones opened from it. Without the check its light
  // status bar content would go on applying to them.
  const isFocused = useIsFocused();
  const logIn = () => {
    // Only the "Log In" button sends this event; the "API" button navigates without it.
    EventTrackingService.track(SEGMENT_EVENTS.OnboardingWelcomeScreenExited.key, {
      button: 'signIn',
      buttonText: 'imARegular',
    });
    navigation.navigate('Login');
  };
  return (
    <View style={styles.screen} testID="welcome">
      {isFocused && <StatusBar barStyle="light-content" />}
      <View style={styles.brand}>
        <Logo height={80} />
        <H1 style={styles.name}>Vantorix</H1>
      </View>
      <View
        style={[styles.buttons, { paddingBottom: bottom + 2 * PADDING_INCREMENT }]}
        testID="welcome-navigation"
      >
        <PrimaryButton text="Log In" onPress={logIn} />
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
 * The screen's ground is dark, hence the white name and the white backing for the "API" button.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.GRADIENT_BEDROCK_BLACK_FULL_OPACITY },
  brand: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 2 * PADDING_INCREMENT },
  name: { color: COLORS.ALWAYS_WHITE },
  buttons: { paddingHorizontal: 2 * PADDING_INCREMENT },
  onWhite: { backgroundColor: COLORS.WHITE },
});
