import { useNavigation } from '@react-navigation/native';
import { useIsCoach } from '@/core/user/useIsCoach';

/** The end of the onboarding: coaches see what their athletes do, athletes their training. */
export function useFinish() {
  const navigation = useNavigation();
  const isCoach = useIsCoach();
  return () =>
    navigation.navigate('Home', { screen: isCoach ? 'ActivityNav' : 'CalendarNav' }, { pop: true });
}
