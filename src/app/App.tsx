/*
 * Sets up the app and renders its root. The calls at module level run once on import, before App
 * first renders; App then mounts the safe area, and the rest of the tree as soon as the fonts are
 * there. Hiding the splash and following links both wait for the same AppReady promise. Two stores
 * are provided around the routes, each through its own context.
 */
import { useEffect } from 'react';
import { I18nManager } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { useAppFonts } from '@/common/kit/look/fonts';
import { ActionSheetHost } from '@/common/kit/windows/ActionSheetHost';
import { DialogHost } from '@/common/kit/windows/DialogHost';
import { OnlineContext } from '@/common/OnlineContext';
import { ASSERT_MODE, setMode } from '@/core/assert';
import { AppReady } from '@/core/device/AppReady';
import { awaitFirstFrame } from '@/core/device/firstFrame';
import { useRequestState } from '@/core/device/useRequestState';
import { console } from '@/core/logger';
import { navigationRef } from '@/core/navigation';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { onUserChange } from '@/core/user/authStore';
import { routeForUrl } from '@/notifications/inAppRouter';
import { PushNotificationSetup } from '@/notifications/PushNotificationSetup';
import { onLink } from '@/platform/device/links';
import { hideSplash } from '@/platform/device/splash';
import { keepLostMedia } from '@/platform/media/lostMedia';
import { StrayTapFilter } from '@/platform/touch/StrayTapFilter';
import { followBackButton } from '@/platform/windows/backButton';
import { Column } from '@/platform/windows/Column';
import { moveFocusWithScreens } from '@/platform/windows/screenFocus';
import { AppErrorHandler } from './frame/AppErrorHandler';
import { EnvironmentBadge } from './frame/EnvironmentBadge';
import { FeedbackAlert } from './frame/FeedbackAlert';
import { InsetsWrapper } from './frame/InsetsWrapper';
import { Routes } from './Routes';
import { tabs } from './screens';
import { getStore } from './store';
import './rectifiers/rectifiers';

/**
 * Counted from the moment AppReady resolves, not from the start of the app.
 */
const SPLASH_MS = 500;

awaitFirstFrame();
setMode(ASSERT_MODE.SILENT);
// All texts are English. On a phone whose language is written from right to left, the screens must not turn round.
I18nManager.allowRTL(false);
// Both get the same navigationRef that StrayTapFilter receives below, and are set up before any
// screen is rendered.
followBackButton(navigationRef);
moveFocusWithScreens(navigationRef);
// Not awaited, so the start goes on meanwhile; a failure is logged and goes no further.
keepLostMedia().catch((error) => console.warn('What was taken before is lost', error));
// Loads the calendar's script, which most people need first, while the stores are still read from the device.
onUserChange((userId) => userId && tabs.CalendarNav.preload());

export function App() {
  const hasFonts = useAppFonts();
  // Counts as online until the device says otherwise.
  const online = useRequestState(({ connectivity }) => connectivity !== false);
  // The badge is left out when the configuration has no symbol.
  const symbol = useRequestState(({ configuration }) => configuration.symbol);

  // Runs once, at mount, whether or not the fonts are loaded. A link that comes before the app is
  // ready waits at the gate; a later one passes straight through, as the promise is already
  // settled. Each link catches its own failure, so one that leads nowhere doesn't stop the next.
  // The function that onLink returns becomes the cleanup of the effect.
  useEffect(() => {
    const { dispatch } = getStore();
    const gate = AppReady.getInstance().ready();
    gate.then(() => setTimeout(hideSplash, SPLASH_MS));
    return onLink((link) => {
      gate
        .then(() => dispatch(routeForUrl(link)))
        .catch((error) => console.warn('A link led nowhere', error));
    });
  }, []);

  // The inner Provider has a context of its own, so it doesn't hide the main store from the
  // routes: plain react-redux hooks still find the outer one. FeedbackAlert and the two hosts
  // stand outside both Providers and can't get a store through these contexts. They come after the
  // routes, so by default they are drawn above them.
  return (
    // Outside of what waits for the fonts: the safe area of the screen is measured while they load.
    <SafeAreaProvider>
      {hasFonts && (
        <Column>
          <StrayTapFilter navigation={navigationRef}>
            <InsetsWrapper>
              {symbol && <EnvironmentBadge symbol={symbol} />}
              <AppErrorHandler>
                <OnlineContext value={{ online }}>
                  <Provider store={getStore()}>
                    <PushNotificationSetup />
                    <Provider store={serverDataStore} context={ServerDataContext}>
                      <Routes />
                    </Provider>
                  </Provider>
                </OnlineContext>
              </AppErrorHandler>
              <FeedbackAlert />
              <ActionSheetHost />
              <DialogHost />
            </InsetsWrapper>
          </StrayTapFilter>
        </Column>
      )}
    </SafeAreaProvider>
  );
}
