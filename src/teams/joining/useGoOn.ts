import { useNavigation } from '@react-navigation/native';
import { openDayOf } from '@/calendar/openDay';
import { getToday } from '@/common/weeks';
import { useAppDispatch } from '@/core/hooks';

/**
 * Where somebody goes who has joined: newcomers are welcomed, all others see their own calendar, also coaches who have
 * another one open.
 */
export function useGoOn(accessCode: string, skipWelcomeView: boolean) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  return (firstDay = getToday()) =>
    skipWelcomeView
      ? dispatch(openDayOf({ kind: 'self' }, firstDay, () => true))
      : navigation.navigate('WelcomeToTheFamFromAccessCode', { accessCode });
}
