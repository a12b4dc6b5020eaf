/*
 * Renders a screen that throws inside the error handler and checks both what the user sees and
 * what the server is told.
 */
import { render, screen, waitFor } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { fakeServer } from '@/app/fakeServer';
import { AppErrorHandler } from './AppErrorHandler';

function BrokenScreen(): never {
  throw new Error('No such exercise');
}

test('a screen that fails makes way for an apology, and is reported once', async () => {
  const server = fakeServer();
  // React logs caught errors to the console, which would clutter the test output.
  jest.spyOn(console, 'error').mockImplementation();
  const app = (
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <AppErrorHandler>
        <BrokenScreen />
      </AppErrorHandler>
    </SafeAreaInsetsContext>
  );
  // The second render checks that the apology stays and no further report follows.
  render(app).rerender(app);
  expect(screen.getByText('Whoops!')).toBeTruthy();
  expect(screen.getByText('Restart')).toBeTruthy();
  await waitFor(() => expect(server.callsOf('POST v5/telemetry/track')).toHaveLength(1));
  expect(server.calls[0].body).toContain('No such exercise');
});
