/*
 * Checks the order of events when a signed-in user changes the server: signing out has to happen
 * while requests still go to the old one.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { ALPHA_API, PROD_API } from '@/core/server/builtInEnvironments';
import { urlFormatter } from '@/core/server/client';
import { beforeSignOut, getAuthState, signIn } from '@/core/user/authStore';
import { actionSheets } from '@/platform/windows/actionSheet';
import { Config } from './Config';

test('the device takes leave of the old server before it turns to the other', () => {
  signIn({ id: 12, session_id: 'token' });
  const farewells: string[] = [];
  // Notes the address in force at the very moment of signing out. Were the server switched first,
  // the list would hold the alpha address.
  beforeSignOut(() => farewells.push(urlFormatter('')));
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <Config />
    </SafeAreaInsetsContext>,
  );
  fireEvent.click(screen.getByText('Change Configuration'));
  const sheet = actionSheets.current();
  // Looks the index up by its label, so the test does not depend on the order of the options.
  act(() => sheet?.onSelect(sheet.options.indexOf('ALPHA')));
  expect(farewells).toEqual([PROD_API.api]);
  expect(urlFormatter('')).toBe(ALPHA_API.api);
  expect(getAuthState().session).toBeNull();
});
