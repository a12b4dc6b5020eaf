import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { StatusBar, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Welcome } from '@/account/Welcome';
import { useFirstRoute } from '@/app/signIn/findFirstRoute';
import { Layout } from '@/common/kit/look/layout';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { FullLoadingScreen } from '@/common/kit/screens/FullLoadingScreen';
import { LoadingStateScreen } from '@/common/kit/screens/LoadingStateScreen';
import { lazyScreen } from '@/common/kit/screens/lazyScreen';
import { screenLayout } from '@/common/kit/screens/screenLayout';
import { endFirstFrame } from '@/core/firstFrame';
import { navigationRef } from '@/core/navigation';
import { noteActivity } from '@/platform/occupation';
import type { RootRoutes } from './routeParams';
import { History, Logging } from './screensAhead';
import { AccountLoad } from './signIn/AccountLoad';
import { stackOptions } from './stackOptions';
import { Home } from './tabs/Home';

const Login = lazyScreen(() => import('./signIn/Login'), 'Login');
const ApiConfiguration = lazyScreen(() => import('./frame/ApiConfiguration'), 'ApiConfiguration');
const PushNotificationRouter = lazyScreen(
  () => import('@/notifications/PushNotificationRouter'),
  'PushNotificationRouter',
);
const CoachDecision = lazyScreen(() => import('@/account/CoachDecision'), 'CoachDecision');
const AccessCodeEntry = lazyScreen(() => import('@/teams/AccessCodeEntry'), 'AccessCodeEntry');
const AccessCodeConfirmation = lazyScreen(
  () => import('@/teams/AccessCodeConfirmation'),
  'AccessCodeConfirmation',
);
const PlaceProgram = lazyScreen(() => import('@/teams/PlaceProgram'), 'PlaceProgram');
const WelcomeToTheFamFromAccessCode = lazyScreen(
  () => import('@/account/WelcomeToTheFamFromAccessCode'),
  'WelcomeToTheFamFromAccessCode',
);
const WelcomeToTheFamFromMarketplace = lazyScreen(
  () => import('@/account/WelcomeToTheFamFromMarketplace'),
  'WelcomeToTheFamFromMarketplace',
);
const AccountPersonalization = lazyScreen(
  () => import('@/account/AccountPersonalization'),
  'AccountPersonalization',
);
const FinishOnboarding = lazyScreen(() => import('@/account/FinishOnboarding'), 'FinishOnboarding');
const WelcomeWithoutCoach = lazyScreen(() => import('@/account/WelcomeWithoutCoach'), 'WelcomeWithoutCoach');
const Marketplace = lazyScreen(() => import('@/account/Marketplace'), 'Marketplace');
const LiftLeaderboardView = lazyScreen(
  () => import('@/leaderboard/boards/LiftLeaderboardView'),
  'LiftLeaderboardView',
);
const CircuitLeaderboardView = lazyScreen(
  () => import('@/leaderboard/boards/CircuitLeaderboardView'),
  'CircuitLeaderboardView',
);
const ExerciseSelectionSearchList = lazyScreen(
  () => import('@/logging/adding/ExerciseSelectionSearchList'),
  'ExerciseSelectionSearchList',
);
const YearInReviewCarousel = lazyScreen(
  () => import('@/sharing/YearInReviewCarousel'),
  'YearInReviewCarousel',
);
const TeamChannel = lazyScreen(() => import('@/messaging/TeamChannel'), 'TeamChannel');
const DirectMessage = lazyScreen(() => import('@/messaging/DirectMessage'), 'DirectMessage');
const SessionMessages = lazyScreen(() => import('@/messaging/SessionMessages'), 'SessionMessages');
const ForgotPassword = lazyScreen(() => import('@/account/ForgotPassword'), 'ForgotPassword');
const ForgotPasswordConfirmation = lazyScreen(
  () => import('@/account/ForgotPasswordConfirmation'),
  'ForgotPasswordConfirmation',
);
const ResetPassword = lazyScreen(() => import('@/account/ResetPassword'), 'ResetPassword');
const NewAccount = lazyScreen(() => import('@/account/NewAccount'), 'NewAccount');
const PrivacyPolicy = lazyScreen(() => import('@/account/PrivacyPolicy'), 'PrivacyPolicy');
const TermsOfUse = lazyScreen(() => import('@/account/TermsOfUse'), 'TermsOfUse');
const DeletedUserGoodBye = lazyScreen(() => import('@/account/DeletedUserGoodBye'), 'DeletedUserGoodBye');

const Stack = createNativeStackNavigator<RootRoutes>();

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: COLORS.BACKGROUND } };

const noSwipe = { gestureEnabled: false };
const slideUp = { animation: 'slide_from_bottom' } as const;

/** Takes note of every touch and leaves it to the screens. */
function seeTouch() {
  noteActivity();
  return false;
}

const LATE_MS = 1000;

/** The stores are mostly back at once: whoever drew it then would draw the first screen later. */
function LateLoadingScreen() {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const waiting = setTimeout(() => setIsLate(true), LATE_MS);
    return () => clearTimeout(waiting);
  }, []);
  return isLate ? <FullLoadingScreen /> : null;
}

/** The root of the screen tree: every full-screen route of the app. */
export function Routes() {
  const firstRoute = useFirstRoute();
  useEffect(() => {
    if (firstRoute) endFirstFrame();
  }, [firstRoute]);
  if (!firstRoute) return <LateLoadingScreen />;
  return (
    <SafeAreaProvider>
      <StatusBar barStyle={currentTheme === 'dark' ? 'light-content' : 'dark-content'} />
      <View style={Layout.fullArea} onStartShouldSetResponderCapture={seeTouch}>
        <NavigationContainer ref={navigationRef} theme={theme} documentTitle={{ enabled: false }}>
          <Stack.Navigator
            initialRouteName={firstRoute}
            screenOptions={stackOptions}
            screenLayout={screenLayout}
          >
            <Stack.Group screenOptions={{ headerShown: false }}>
              <Stack.Screen name="PushNotificationRouter" component={PushNotificationRouter} />
              <Stack.Screen name="Load" component={AccountLoad} options={{ animation: 'fade' }} />
              <Stack.Screen name="Home" component={Home} options={{ ...slideUp, ...noSwipe }} />
              <Stack.Screen
                name="CoachDecision"
                component={CoachDecision}
                options={{ ...noSwipe, animation: 'none' }}
              />
              <Stack.Screen name="AccessCodeEntry" component={AccessCodeEntry} />
              <Stack.Screen name="AccessCodeConfirmation" component={AccessCodeConfirmation} />
              <Stack.Screen name="PlaceProgram" component={PlaceProgram} />
              <Stack.Screen
                name="WelcomeToTheFamFromAccessCode"
                component={WelcomeToTheFamFromAccessCode}
                options={noSwipe}
              />
              <Stack.Screen
                name="WelcomeToTheFamFromMarketplace"
                component={WelcomeToTheFamFromMarketplace}
                options={noSwipe}
              />
              <Stack.Screen name="AccountPersonalization" component={AccountPersonalization} />
              <Stack.Screen name="FinishOnboarding" component={FinishOnboarding} />
              <Stack.Screen name="WelcomeWithoutCoach" component={WelcomeWithoutCoach} />
              <Stack.Screen name="Marketplace" component={Marketplace} />
              <Stack.Screen
                name="HistoryNavModal"
                component={History}
                options={{ ...slideUp, presentation: 'modal' }}
              />
              <Stack.Screen name="Logging" component={Logging} options={{ ...slideUp, ...noSwipe }} />
              <Stack.Screen name="YearInReview" component={YearInReviewCarousel} />
              <Stack.Screen name="TeamChannel" component={TeamChannel} />
              <Stack.Screen name="DirectMessage" component={DirectMessage} />
              <Stack.Screen name="SessionMessage" component={SessionMessages} />
              <Stack.Screen name="Loading" component={LoadingStateScreen} />
              <Stack.Screen name="Welcome" component={Welcome} />
            </Stack.Group>

            <Stack.Screen name="RevevovLiftLeaderboard" component={LiftLeaderboardView} />
            <Stack.Screen name="RevevovCircuitLeaderboard" component={CircuitLeaderboardView} />
            <Stack.Screen
              name="AddExerciseSelectionList"
              component={ExerciseSelectionSearchList}
              options={{ title: 'EXERCISES', presentation: 'modal' }}
            />
            <Stack.Screen name="Login" component={Login} options={{ title: 'LOG IN' }} />
            <Stack.Screen
              name="ForgotPassword"
              component={ForgotPassword}
              options={{ title: 'FORGOT PASSWORD' }}
            />
            <Stack.Screen
              name="ForgotPasswordConfirmation"
              component={ForgotPasswordConfirmation}
              options={{ title: 'FORGOT PASSWORD' }}
            />
            <Stack.Screen
              name="ResetPassword"
              component={ResetPassword}
              options={{ title: 'RESET PASSWORD' }}
            />
            <Stack.Screen
              name="NewAccount"
              component={NewAccount}
              options={{ title: 'NEW ACCOUNT', animation: 'none' }}
            />
            <Stack.Screen
              name="ApiConfiguration"
              component={ApiConfiguration}
              options={{ title: 'API CONFIGURATION' }}
            />
            <Stack.Screen
              name="PrivacyPolicy"
              component={PrivacyPolicy}
              options={{ title: 'PRIVACY POLICY' }}
            />
            <Stack.Screen name="TermsOfUse" component={TermsOfUse} options={{ title: 'TERMS OF USE' }} />
            <Stack.Screen
              name="DeletedUserGoodBye"
              component={DeletedUserGoodBye}
              options={{
                ...noSwipe,
                title: 'DELETE ACCOUNT',
                headerLeft: () => null,
                headerBackVisible: false,
              }}
            />
          </Stack.Navigator>
        </NavigationContainer>
      </View>
    </SafeAreaProvider>
  );
}
