/*
 * Hands back a function that opens Home on a coach's or an athlete's tab, and does nothing while
 * no username is there.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { useCurrentUser } from '@/core/useCurrentUser';
import { useIsCoach } from '@/core/useIsCoach';

/** A way past the login for a user who is already loaded. */
export function useForwardToHomeWhenLoggedIn() {
  const navigation = useNavigation();
  const { username } = useCurrentUser();
  const isCoach = useIsCoach();

  const forwardToHomeIfLoggedIn = () => {
    if (!username) return;
    const tab = isCoach
      ? { screen: 'ActivityNav' }
      : { screen: 'CalendarNav', params: { screen: 'Calendar' } };
    // Replace, not push, so that going back does not return to this screen.
    navigation.dispatch(StackActions.replace('Home', tab));
  };
  return { forwardToHomeIfLoggedIn };
}
