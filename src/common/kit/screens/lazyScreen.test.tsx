/*
 * Plays a failed first load of a lazy screen through to its recovery, with no press on a button.
 */
import { act, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { lazyScreen } from './lazyScreen';

const Profile = () => <Text>Log Out</Text>;

test('a screen that was first opened without a connection shows by itself when there is one', async () => {
  jest.useFakeTimers();
  // React logs errors that a boundary catches, which would clutter the test output.
  jest.spyOn(console, 'error').mockImplementation();
  const load = jest.fn(async () => ({ Profile }));
  load.mockRejectedValueOnce(new Error('Loading module failed'));
  load.mockRejectedValueOnce(new Error('Loading module failed'));
  const Screen = lazyScreen(load, 'Profile');

  const app = (
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <Screen />
    </SafeAreaInsetsContext>
  );
  await act(async () => render(app));
  expect(screen.getByText('Screen Did Not Load')).toBeTruthy();
  // Room for two retries, 3000 ms apart: by then both queued rejections are used up and `load`
  // resolves.
  await act(() => jest.advanceTimersByTimeAsync(6000));
  expect(screen.getByText('Log Out')).toBeTruthy();
  jest.useRealTimers();
});
