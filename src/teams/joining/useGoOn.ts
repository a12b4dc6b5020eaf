import { useNavigation } from '@react-navigation/native';
import { openDay } from '@/calendar/openDay';
import { getToday } from '@/common/weeks';
import { useAppDispatch } from '@/core/hooks';

/** Where somebody goes who has joined: newcomers are welcomed, all others see their calendar. */
export function useGoOn(accessCode: string, skipWelcomeView: boolean) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  return (firstDay = getToday()) =>
    skipWelcomeView
      ? dispatch(openDay(firstDay))
      : navigation.navigate('WelcomeToTheFamFromAccessCode', { accessCode });
}
