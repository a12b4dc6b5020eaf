import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { authRectifier } from '@/app/rectifiers/rectifiers';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FullLoadingScreen } from '@/common/kit/screens/FullLoadingScreen';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useRequestState } from '@/core/device/useRequestState';
import { explain } from '@/core/feedback';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { getCurrentRoute, reset } from '@/core/navigation';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { signOut } from '@/core/user/authStore';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { isAccountKnown } from './findFirstRoute';
import { loadAccount } from './loadAccount';

const LONGEST_WAIT_MS = 15_000;

/** Screens of the onboarding, which lie on top of this one and lead on by themselves. */
const ONBOARDING_ROUTES = [
  'MeasurementSystemSelection',
  'OnboardingNotificationConfiguration',
  'ProfileImageUpload',
  'ProfileImageUploadSuccess',
  'CoachFinder',
  'ProductQuestions',
  'ProductQuestionsTwo',
  'Results',
  'CoachDecision',
  'WelcomeWithoutCoach',
];

/** Waits for the signed-in user, loads what the first screens need, and leads on. */
export function AccountLoad() {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const user = useCurrentUser();
  const isKnown = useAppSelector(isAccountKnown);
  const [isLoaded, setIsLoaded] = useState(false);
  const [isLate, setIsLate] = useState(false);

  const mustLoad = Boolean(user.id) && !isLoaded;
  useEffect(() => {
    if (mustLoad) dispatch(loadAccount()).then(() => setIsLoaded(true));
  }, [mustLoad, dispatch]);

  useEffect(() => {
    if (isLate) return;
    const waiting = setTimeout(() => {
      EventTrackingService.track(SEGMENT_EVENTS['AccountLoad-Forced-Forward'].key);
      setIsLate(true);
    }, LONGEST_WAIT_MS);
    return () => clearTimeout(waiting);
  }, [isLate]);

  const isReady = isKnown && (isLoaded || isLate);
  const hasStartedOnboarding = Boolean(user.track_athlete_onboarding?.mobile_app_onboarding_flow_started_at);
  useEffect(() => {
    if (!isReady || ONBOARDING_ROUTES.includes(getCurrentRoute()?.name ?? '')) return;
    if (hasStartedOnboarding) {
      // Takes all from this screen on off the stack; after a login Home lies beneath.
      navigation.dispatch((state) => ({ ...StackActions.popTo('Home'), target: state.key }));
    } else {
      navigation.navigate(user.isCoach ? 'AccountPersonalization' : 'WelcomeWithoutCoach');
    }
  }, [isReady, hasStartedOnboarding, user, navigation]);

  const tryAgain = () => {
    setIsLate(false);
    authRectifier.init();
  };
  return isLate && !isKnown ? <AccountLoadFailed onTryAgain={tryAgain} /> : <FullLoadingScreen />;
}

function AccountLoadFailed({ onTryAgain }: { onTryAgain: () => void }) {
  const reason = useRequestState(({ connectivity, maintenanceMode }) => {
    if (connectivity === false) return explain({ reason: 'offline' });
    return maintenanceMode ? explain({ reason: 'maintenance' }) : 'We keep trying to reach the server.';
  });
  return (
    <View style={styles.screen}>
      <H2>Your account did not load</H2>
      <Paragraph style={styles.text}>{`${reason} What you logged on this device is saved.`}</Paragraph>
      <PrimaryButton text="Try Again" onPress={onTryAgain} />
      <SecondaryButton
        text="Log Out"
        onPress={() => {
          signOut();
          reset('Welcome');
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    ...Layout.columnJustifyCenter,
    flex: 1,
    padding: 3 * PADDING_INCREMENT,
    backgroundColor: COLORS.WHITE,
  },
  text: { marginTop: PADDING_INCREMENT, textAlign: 'center' },
});
