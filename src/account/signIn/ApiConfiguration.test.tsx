/*
 * Picks another server through the action sheet and checks that the address changes at once and
 * that the choice is in storage by the time the app restarts.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { urlFormatter } from '@/core/server/client';
import { getItem } from '@/platform/storage/storage';
import { actionSheets } from '@/platform/windows/actionSheet';
import { ApiConfiguration } from './ApiConfiguration';

/**
 * Reads the storage at the moment of the restart. A choice written only afterwards would be
 * missing from the result, which a look at the end of the test could not tell.
 */
const mockRestart = jest.fn(() => getItem('environment'));
// The inner arrow puts off the use of mockRestart until the call, since Jest lifts jest.mock above
// the declaration.
jest.mock('@/platform/device/restart', () => ({ restart: () => mockRestart() }));

test('the app restarts on the chosen server', async () => {
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <ApiConfiguration />
    </SafeAreaInsetsContext>,
  );
  // The server of the last start is read first.
  await act(() => getItem('environment'));

  fireEvent.click(screen.getByText('Change Configuration'));
  const sheet = actionSheets.current();
  act(() => sheet?.onSelect(sheet.options.indexOf('ALPHA')));
  expect(screen.getByText('https://api.alpha.vantorix.example/')).toBeTruthy();
  expect(urlFormatter('auth')).toBe('https://api.alpha.vantorix.example/auth');
  await waitFor(() => expect(mockRestart).toHaveBeenCalledTimes(1));
  // The mock returned a promise, so its recorded value is awaited here.
  expect(await mockRestart.mock.results[0].value).toContain('"α"');
});
