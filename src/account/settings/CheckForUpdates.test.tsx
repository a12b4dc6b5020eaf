/*
 * Checks that an installed update restarts the app only while the settings screen still has focus.
 * The real navigation container and store are used, the update functions are mocked, and fake
 * timers carry the component through its delays.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { navigate, navigationRef } from '@/core/navigation';
import { installUpdate, startUpdate } from '@/platform/device/updates';
import { alerts } from '@/platform/windows/dialog';
import { CheckForUpdates } from './CheckForUpdates';

jest.mock('@/platform/device/updates', () => ({
  // An update is found each time, so both cases reach the install question.
  isUpdateThere: async () => true,
  installUpdate: jest.fn(),
  startUpdate: jest.fn(),
  useIsInstalling: () => false,
}));

const Session = () => null;

test.each([
  ['starts again with an update for who waits for it', false, 1],
  ['goes on for who has left for a session while the update came', true, 0],
])('the app %s', async (_, hasLeft, starts) => {
  jest.useFakeTimers();
  // Held open by hand, so the test can navigate away while the download is still pending.
  const download = Promise.withResolvers<undefined>();
  jest.mocked(installUpdate).mockReturnValue(download.promise);
  // Drops the call counted in the previous case.
  jest.mocked(startUpdate).mockClear();
  const { unmount } = render(
    <Provider store={getStore()}>
      <NavigationContainer ref={navigationRef}>
        <ScreenStack
          screens={{ Settings: { component: CheckForUpdates }, Session: { component: Session } }}
        />
      </NavigationContainer>
    </Provider>,
  );
  // 3000 ms exceeds the component's restart delay of 2000 ms, so one pass after the download also
  // fires the restart.
  const pass = () => act(() => jest.advanceTimersByTimeAsync(3000));
  await pass();
  fireEvent.click(screen.getByText('Check for Updates'));
  await pass();
  const { key, buttons } = alerts.current();
  // Index 1 is "Install"; index 0 would decline.
  buttons[1].onPress?.();
  alerts.remove(key);
  await pass();
  if (hasLeft) act(() => navigate('Session'));
  download.resolve(undefined);
  await pass();
  expect(startUpdate).toHaveBeenCalledTimes(starts);
  unmount();
});
