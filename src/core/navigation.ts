import { CommonActions, createNavigationContainerRef, type ParamListBase } from '@react-navigation/native';

export const navigationRef = createNavigationContainerRef<ParamListBase>();

/** Moves the user from code outside the screens, also to a route of a nested stack. */
export function navigate(route: string, params: object = {}) {
  whenShown(() => navigationRef.dispatch(CommonActions.navigate(route, params)));
}

/** Shows the route with nothing behind it. */
export function reset(route: string, params: object = {}) {
  whenShown(() =>
    navigationRef.dispatch(CommonActions.reset({ index: 0, routes: [{ name: route, params }] })),
  );
}

export function getCurrentRoute() {
  return navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
}

// A tapped notification starts the app and wants to move before the first screen is there.
function whenShown(move: () => void) {
  if (navigationRef.isReady()) {
    move();
    return;
  }
  const stopWaiting = navigationRef.addListener('ready', () => {
    stopWaiting();
    move();
  });
}
