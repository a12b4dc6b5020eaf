/*
 * Drives the login form through a real navigator and store against a fake server. It covers the
 * automatic login, the keyboard's path through the fields, answers that come after the person has
 * left, the question to a parent, and failures that say nothing about the password. Promises held
 * by the tests decide when the server answers, so that a step can be placed between the request
 * and its answer.
 */
import { NavigationContainer, StackActions } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import '@/app/rectifiers/rectifiers';
import { getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { AppReady } from '@/core/device/AppReady';
import { navigationRef } from '@/core/navigation';
import { getAuthState } from '@/core/user/authStore';
import { alerts } from '@/platform/windows/dialog';
import { openLogin } from './handedCredentials';
import { Login } from './Login';

const server = fakeServer();
const elsewhere = { component: () => null };

/**
 * The credentials are handed over before the render, because the form reads them in its first one.
 * Given a password, the form logs in without a tap.
 */
function open(credentials: Parameters<typeof openLogin>[0]) {
  openLogin(credentials);
  render(
    <Provider store={getStore()}>
      <NavigationContainer ref={navigationRef}>
        <ScreenStack
          screens={{
            Login: { component: Login },
            Welcome: elsewhere,
            Home: elsewhere,
            Load: elsewhere,
          }}
        />
      </NavigationContainer>
    </Provider>,
  );
}

const logIn = () => fireEvent.click(screen.getByTestId('login-with-user-info-button'));
const type = (field: 'email' | 'password', value: string) =>
  fireEvent.change(screen.getByTestId(`login-${field}`), { target: { value } });

beforeAll(() => AppReady.getInstance().ready());

// Server and dialogs are shared by the tests. A dialog left open would be taken for the next
// test's own.
afterEach(() => {
  server.reset();
  const dialog = alerts.current();
  if (dialog) alerts.remove(dialog.key);
});

test('logs in by itself once, and then only at a tap', async () => {
  server.answer('POST auth', { status: 401 });
  open({ email: 'sam@example.com', password: 'old' });
  await screen.findByText('Email or password is incorrect');

  // Typing clears the error but must not send: the count stays at the one automatic login.
  type('password', 'new');
  expect(screen.queryByText('Email or password is incorrect')).toBeNull();
  expect(server.callsOf('POST auth')).toHaveLength(1);

  server.answer('POST auth', { body: { session_id: 'token', id: 12 } });
  logIn();
  await waitFor(() => expect(getAuthState().session?.id).toBe(12));
  // Index 1 is the second call, the one from the tap. It must carry the new password and not the
  // one handed over.
  expect(JSON.parse(server.callsOf('POST auth')[1].body ?? '')).toEqual({
    email: 'sam@example.com',
    password: 'new',
  });
});

test('the key of the e-mail field leads to the password, and logs in where that is filled in', async () => {
  server.answer('POST auth', { status: 401 });
  open({ email: 'sam@example.com' });
  const press = () => fireEvent.keyDown(screen.getByTestId('login-email'), { key: 'Enter' });
  // With no password yet, the key moves the focus and sends nothing. The same key sends once the
  // password is there.
  press();
  expect(document.activeElement).toBe(screen.getByTestId('login-password'));
  expect(server.callsOf('POST auth')).toEqual([]);
  type('password', 'filled in');
  press();
  await waitFor(() => expect(server.callsOf('POST auth')).toHaveLength(1));
});

test('sends nothing while a field is empty', async () => {
  open({ email: 'sam@example.com' });
  logIn();
  expect(await screen.findByText('Missing required entry')).toBeTruthy();
  expect(server.callsOf('POST auth')).toEqual([]);
});

test('a login that is answered after the person went back signs nobody in', async () => {
  const answered = Promise.withResolvers<void>();
  server.answer('POST auth', { after: answered.promise, body: { session_id: 'late', id: 13 } });
  open({ email: 'sam@example.com', password: 'right' });
  logIn();
  // The request has to be under way before the screen is replaced, or the test would not reach the
  // late answer.
  await waitFor(() => expect(server.callsOf('POST auth')).toHaveLength(1));
  act(() => navigationRef.dispatch(StackActions.replace('Home')));
  answered.resolve();
  // Nothing visible marks the end of an ignored answer, so the test gives it 20 ms to do its harm.
  await new Promise((resolve) => setTimeout(resolve, 20));
  // Names the late session instead of asking for null, as a session from an earlier test may still
  // stand.
  expect(getAuthState().session?.session_id).not.toBe('late');
});

test('whoever goes back while the server is asked about the consent does not want in', async () => {
  const answered = Promise.withResolvers<void>();
  // The credentials are accepted here, and it is the second question that hangs. Leaving in
  // between must end with no session at all, although the server has already given one.
  server.answer('POST auth', { body: { session_id: 'token', id: 12 } });
  const question = 'GET v5/parentGuardianConsent/shouldPromptForConsent';
  server.answer(question, { after: answered.promise });
  open({ email: 'sam@example.com', password: 'right' });
  logIn();
  await waitFor(() => expect(server.callsOf(question)).toHaveLength(1));
  act(() => navigationRef.dispatch(StackActions.replace('Welcome')));
  answered.resolve();
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(getAuthState().session).toBeNull();
});

test('a parent is written to once, and a cancelled form says no more', async () => {
  const sent = Promise.withResolvers<void>();
  server.answer('POST auth', { body: { session_id: 'token', id: 14 } });
  server.answer('GET v5/parentGuardianConsent/shouldPromptForConsent', {
    body: { shouldPromptForConsent: true, isNewUser: true },
  });
  server.answer('POST v5/parentGuardianConsent/send', { after: sent.promise });
  open({ email: 'minor@example.com', password: 'right' });
  logIn();
  fireEvent.change(await screen.findByTestId('parent-email-field'), { target: { value: 'p@example.com' } });
  // Two taps before the answer must make one call. Cancel follows while that call is still open,
  // and its late success must then raise no dialog.
  fireEvent.click(screen.getByTestId('parent-email-submit-button'));
  fireEvent.click(screen.getByTestId('parent-email-submit-button'));
  fireEvent.click(screen.getByText('Cancel'));
  sent.resolve();
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(server.callsOf('POST v5/parentGuardianConsent/send')).toHaveLength(1);
  expect(alerts.current()).toBeUndefined();
});

// Each row causes one failure and names the dialog it must raise. A 429 and a 503 are answers from
// the server too, yet neither may mark the password as incorrect.
test.each([
  ['no connection', () => server.cut(), 'Offline Mode'],
  ['a pause between attempts', () => server.answer('POST auth', { status: 429 }), 'Too Many Attempts'],
  ['maintenance', () => server.answer('POST auth', { status: 503 }), 'App is temporarily offline'],
])('%s is not taken for a wrong password', async (_, happen, title) => {
  happen();
  open({ email: 'sam@example.com', password: 'right' });
  logIn();
  await waitFor(() => expect(alerts.current()?.title).toBe(title));
  expect(screen.queryByText('Email or password is incorrect')).toBeNull();
});
