import { useNavigation } from '@react-navigation/native';
import { useGoToDate } from '@/calendar/weeks/useGoToDate';
import { getToday } from '@/common/weeks';

/** Where somebody goes who has joined: newcomers are welcomed, all others see their calendar. */
export function useGoOn(accessCode: string, skipWelcomeView: boolean) {
  const navigation = useNavigation();
  const goToDate = useGoToDate();
  return (firstDay = getToday()) =>
    skipWelcomeView
      ? goToDate(firstDay)
      : navigation.navigate('WelcomeToTheFamFromAccessCode', { accessCode });
}
