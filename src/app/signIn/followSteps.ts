import { useEffect, useState } from 'react';
import { getState, getStore } from '@/app/store';
import { AppReady } from '@/core/device/AppReady';
import { navigationRef, setOpening } from '@/core/navigation';
import { getAuthState, getAuthStore } from '@/core/user/authStore';
import { nextStep, type Step } from './nextStep';

/** Whether a step is a screen on which people only wait or begin: another one may take its place at any moment. */
const isWaiting = (step: Step) => step === 'Welcome' || step === 'Load';

const ONBOARDING = new Set([
  'AccessCodeConfirmation',
  'CoachDecision',
  'WelcomeWithoutCoach',
  'AccountPersonalization',
]);

const paramsOf = (step: Step) =>
  step === 'AccessCodeConfirmation'
    ? { accessCode: getAuthState().invitation, isAutomatic: true }
    : undefined;

/** The way back from a step of the onboarding leads to the training. */
function stateOf(step: Step) {
  const route = { name: step, params: paramsOf(step) };
  const routes = isWaiting(step) || step === 'Home' ? [route] : [{ name: 'Home' }, route];
  return { index: routes.length - 1, routes };
}

/** The step that the root stack was last set to. */
let shown: Step;

/** Where a link or a notification may lead: into the training, but not out of the onboarding. */
function openingNow() {
  if (shown === 'Welcome') return 'signedOut';
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return (state ?? stateOf(shown)).routes.some(({ name }) => name === 'Load' || ONBOARDING.has(name))
    ? 'notYet'
    : 'open';
}

function show(step: Step) {
  shown = step;
  setOpening(openingNow());
}

/** Moves on as soon as it is known where to. Once in the app, only the end of the session takes a screen away. */
function follow() {
  if (!navigationRef.isReady()) return;
  const step = nextStep(getAuthState(), getState());
  if (step === shown || (step !== 'Welcome' && !isWaiting(shown))) return;
  navigationRef.resetRoot(stateOf(step));
  show(step);
}

/** What the root stack starts with, once the stores are back from the device. From then on it follows the steps. */
export function useFirstState() {
  const [firstState, setFirstState] = useState<ReturnType<typeof stateOf>>();
  useEffect(() => {
    let leave: (() => void)[] = [];
    AppReady.getInstance()
      .ready()
      .then(() => {
        const step = nextStep(getAuthState(), getState());
        setFirstState(stateOf(step));
        show(step);
        leave = [
          // At once, in the same turn as the change: a screen would be drawn without its user otherwise.
          getAuthStore().subscribe(follow),
          getStore().subscribe(follow),
          // Registered before everybody else who waits for the navigator: a screen that a link opens must not be replaced
          // again.
          navigationRef.addListener('ready', follow),
          navigationRef.addListener('state', () => setOpening(openingNow())),
        ];
      });
    return () => {
      for (const stop of leave) stop();
    };
  }, []);
  return firstState;
}
