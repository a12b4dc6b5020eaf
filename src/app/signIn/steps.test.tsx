/*
 * Checks the choice of the first screen twice: a table feeds nextStep with plain values, and two
 * further tests mount a root navigator over the real stores and a fake server. The mounted tests
 * change the stores, as a login or a server's answer does, and read the route names back through
 * the shared navigationRef. Routes settle only after effects and replies, so changes run inside
 * act and many results are awaited.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render, waitFor } from '@testing-library/react';
import { fakeServer } from '@/app/fakeServer';
import '@/app/rectifiers/rectifiers';
import { getState, getStore, type RootState } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { AppReady } from '@/core/device/AppReady';
import { navigate, navigationRef, whenAppIsOpen } from '@/core/navigation';
import { type AuthState, getAuthState, getAuthStore, signIn, signOut } from '@/core/user/authStore';
import { useFirstState } from './followSteps';
import { nextStep, type Step } from './nextStep';

const session = { id: 12, session_id: 'token' };
const flags = { mobile_streaks_v1: true };
const newcomer = { username: 'sam' };
/**
 * Only the presence of the timestamp counts for nextStep, not its date.
 */
const started = { track_athlete_onboarding: { mobile_app_onboarding_flow_started_at: '2026-05-01' } };

// A row names only what differs from an account that is loaded, has its consent and has no
// invitation; null stands for nobody signed in.
test.each<
  [string, Step, (Partial<Omit<AuthState, 'user'>> & Partial<Pick<RootState, 'user' | 'features'>>) | null]
>([
  ['nobody is signed in', 'Welcome', null],
  ['the server is asked about a consent', 'Welcome', { consent: 'asked' }],
  ['a parent has yet to agree', 'Welcome', { consent: 'missing' }],
  ['the account is not there', 'Load', { user: {} }],
  ['the flags are not there', 'Load', { user: newcomer, features: {} }],
  [
    'nobody knows yet whether a coach has invited the athlete',
    'Load',
    { user: newcomer, invitation: undefined },
  ],
  ['a coach has', 'AccessCodeConfirmation', { user: newcomer, invitation: 'STRONG41', hasSignedUp: true }],
  [
    'nobody has invited an athlete who has just signed up',
    'CoachDecision',
    { user: newcomer, hasSignedUp: true },
  ],
  ['an athlete comes back before the first steps', 'WelcomeWithoutCoach', { user: newcomer }],
  ['a coach is new', 'AccountPersonalization', { user: { ...newcomer, isCoach: true } }],
  ['somebody has been here before', 'Home', { user: { ...newcomer, ...started } }],
])('%s: %s', (_, step, known) => {
  const { user = {}, features = flags, ...auth } = known ?? {};
  // The row is spread after these values, so an explicit `invitation: undefined` replaces the null
  // here and leads to 'Load' instead of 'WelcomeWithoutCoach'.
  const given = { consent: 'given' as const, hasSignedUp: false, invitation: null };
  expect(nextStep({ session: known && session, ...given, ...auth }, { user, features })).toBe(step);
});

const screens = Object.fromEntries(
  ['Welcome', 'Login', 'Load', 'WelcomeWithoutCoach', 'Home', 'Logging'].map((name) => [
    name,
    { component: () => null },
  ]),
);

/**
 * Until the first state is known no container is mounted, so navigationRef is not ready and
 * routes() gives undefined.
 */
function Root() {
  const firstState = useFirstState();
  return firstState ? (
    <NavigationContainer ref={navigationRef} initialState={firstState}>
      <ScreenStack screens={screens} />
    </NavigationContainer>
  ) : null;
}

const routes = () => navigationRef.getRootState()?.routes.map(({ name }) => name);
const open = (route: string) => act(() => navigate(route));

test('a link that opens the app, signs out and goes on is not overtaken by the first screen', async () => {
  fakeServer();
  signIn(session);
  getAuthStore().dispatch({ type: 'consent-answered', consent: 'given', isNewUser: false });
  const { unmount } = render(<Root />);
  await act(async () => {
    await AppReady.getInstance().ready();
    // The stores are back but the navigator is not mounted yet: the sign-out and the navigation
    // below fall into this gap and must both still count.
    expect(navigationRef.isReady()).toBe(false);
    signOut();
    navigate('Login');
  });
  await waitFor(() => expect(routes()).toEqual(['Welcome', 'Login']));
  unmount();
});

test('the root follows the steps, and takes no screen away from anybody who is in the app', async () => {
  const server = fakeServer();
  const answered = Promise.withResolvers<void>();
  const question = 'GET v5/parentGuardianConsent/shouldPromptForConsent';
  // Holds the reply back until `answered` resolves, so that the time between login and consent can
  // be looked at.
  server.answer(question, { after: answered.promise });
  server.answer('GET v5/users/12', { body: newcomer });
  render(<Root />);
  await waitFor(() => expect(routes()).toEqual(['Welcome']));
  const tapped: string[] = [];
  whenAppIsOpen(() => tapped.push('while nobody was signed in'));

  open('Login');
  act(() => signIn(session));
  await waitFor(() => expect(server.callsOf(question)).toHaveLength(1));
  // Without the consent the step is still 'Welcome', so the login form stays on top of it.
  expect(routes()).toEqual(['Welcome', 'Login']);
  answered.resolve();
  await waitFor(() => expect(routes()).toEqual(['Load']));
  whenAppIsOpen(() => tapped.push('while the account loaded'));
  await waitFor(() => expect(routes()).toEqual(['Home', 'WelcomeWithoutCoach']));
  open('Logging');
  act(() => {
    const key = 'mobile_app_onboarding_flow_started_at';
    getStore().dispatch({ type: 'update-athlete-onboarding', key, value: '2026-05-01' });
  });
  // The step has moved on to 'Home', which shows that the unchanged routes below are the root's
  // doing and not a missed update.
  expect(nextStep(getAuthState(), getState())).toBe('Home');
  expect(routes()).toEqual(['Home', 'WelcomeWithoutCoach', 'Logging']);

  // What somebody tapped waits until the onboarding is behind them.
  expect(tapped).toEqual([]);
  // With Home alone on the stack the waiting tap runs; the one made while nobody was signed in has
  // been dropped.
  act(() => navigationRef.resetRoot({ routes: [{ name: 'Home' }] }));
  await waitFor(() => expect(tapped).toEqual(['while the account loaded']));

  act(() => signOut());
  expect(routes()).toEqual(['Welcome']);
});
