import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationState,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/native';
import { closeInnerModals } from '@/platform/windows/ScreenWindow';

type State = NavigationState | PartialState<NavigationState>;

export const navigationRef = createNavigationContainerRef<ParamListBase>();

/**
 * Moves the user from code outside the screens, to whichever stack has the route. A route that is open already is
 * gone back to.
 */
export function navigate(route: string, params: object = {}) {
  closeInnerModals(() =>
    whenShown((root) => {
      const target = isInReach(root, route) ? { name: route, params } : nest(pathTo(root, route), params);
      if (target) navigationRef.dispatch(CommonActions.navigate(target.name, target.params, { pop: true }));
    }),
  );
}

export function getCurrentRoute() {
  return navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
}

type Opening = 'signedOut' | 'notYet' | 'open';

let opening: Opening = 'notYet';
const waiting: (() => void)[] = [];

/** For the root stack, which knows how far the app is. */
export function setOpening(now: Opening) {
  opening = now;
  if (now === 'notYet') return;
  for (const go of waiting.splice(0)) if (now === 'open') go();
}

/**
 * For what a link or a notification is about: it opens as soon as the account is there and the onboarding is
 * over, and never after a login, for it was for whoever was signed in before.
 */
export function whenAppIsOpen(go: () => void) {
  if (opening === 'open') go();
  else if (opening === 'notYet') waiting.push(go);
}

// A tapped notification starts the app and wants to move before the first screen is there.
function whenShown(move: (root: State | undefined) => void) {
  if (navigationRef.isReady()) {
    move(navigationRef.getRootState());
    return;
  }
  const stopWaiting = navigationRef.addListener('ready', () => {
    stopWaiting();
    move(navigationRef.getRootState());
  });
}

/** Whether the stack on screen, or one around it, has the route: the innermost then opens it. */
function isInReach(state: State | undefined, route: string): boolean {
  if (!state) return false;
  return state.routeNames?.includes(route) || isInReach(state.routes[state.index ?? 0].state, route);
}

/** The routes that lead to this one, the outermost first; nothing when no mounted stack has it. */
function pathTo(state: State | undefined, route: string): string[] {
  if (state?.routeNames?.includes(route)) return [route];
  for (const parent of state?.routes ?? []) {
    const path = pathTo(parent.state, route);
    if (path.length > 0) return [parent.name, ...path];
  }
  return [];
}

function nest([name, ...inner]: string[], params: object): { name: string; params: object } | undefined {
  if (!name) return undefined;
  const target = nest(inner, params);
  return { name, params: target ? { screen: target.name, params: target.params } : params };
}
