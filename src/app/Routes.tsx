import { DefaultTheme, type NavigationAction, NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StatusBar, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Welcome } from '@/account/signIn/Welcome';
import { useFirstState } from '@/app/signIn/followSteps';
import { Layout } from '@/common/kit/look/layout';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { FullLoadingScreen } from '@/common/kit/screens/FullLoadingScreen';
import { LoadingStateScreen } from '@/common/kit/screens/LoadingStateScreen';
import { ScreenStack } from '@/common/kit/screens/screen';
import { endFirstFrame } from '@/core/device/firstFrame';
import { navigationRef } from '@/core/navigation';
import { noteActivity } from '@/platform/windows/occupation';
import { root } from './screens';
import { AccountLoad } from './signIn/AccountLoad';
import { Home } from './tabs/Home';

const screens = {
  Welcome: { component: Welcome, options: { headerShown: false } },
  Load: { component: AccountLoad, options: { headerShown: false, animation: 'fade' as const } },
  Home: {
    component: Home,
    options: { headerShown: false, gestureEnabled: false, animation: 'slide_from_bottom' as const },
  },
  Loading: { component: LoadingStateScreen, options: { headerShown: false } },
  ...root,
};

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: COLORS.BACKGROUND } };

/** Takes note of every touch and leaves it to the screens. */
function seeTouch() {
  noteActivity();
  return false;
}

const LATE_MS = 1000;

/**
 * The loading screen, shown only after a second. Mostly the stores are read by then, and drawing it before them would delay
 * the first screen.
 */
function LateLoadingScreen() {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const waiting = setTimeout(() => setIsLate(true), LATE_MS);
    return () => clearTimeout(waiting);
  }, []);
  return isLate ? <FullLoadingScreen /> : null;
}

/**
 * The types of `useNavigation` say which screens open from where, but nothing checks that this is so: people would tap and
 * see nothing happen. Developers, and the journeys in the browser, which set `isJourney`, get an error instead.
 */
function refuseMissingScreen({ payload }: Readonly<NavigationAction>) {
  const isTriedOut = __DEV__ || 'isJourney' in globalThis;
  if (isTriedOut && payload && 'name' in payload) {
    throw new Error(`No screen "${payload.name}" can be opened from here`);
  }
}

/** The root of the screen tree: every full-screen route of the app. */
export function Routes() {
  const firstState = useFirstState();
  useEffect(() => {
    if (firstState) endFirstFrame();
  }, [firstState]);
  if (!firstState) return <LateLoadingScreen />;
  return (
    <SafeAreaProvider>
      <StatusBar barStyle={currentTheme === 'dark' ? 'light-content' : 'dark-content'} />
      <View style={Layout.fullArea} onStartShouldSetResponderCapture={seeTouch}>
        <NavigationContainer
          ref={navigationRef}
          initialState={firstState}
          theme={theme}
          documentTitle={{ enabled: false }}
          onUnhandledAction={refuseMissingScreen}
        >
          <ScreenStack screens={screens} />
        </NavigationContainer>
      </View>
    </SafeAreaProvider>
  );
}
