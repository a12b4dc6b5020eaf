import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { isMessagingNotificationType } from './types';

/** The push as the service hands it over. It comes from outside: only a known number in it means anything. */
type OpenedPush = { additionalData?: { notificationEventEnum?: unknown } };

/** What an opened push leads to: the chat, or the list of notifications over the calendar. */
export function PushNotificationRouter({ route }: ScreenProps<{ notification: object }>) {
  const navigation = useNavigation();
  const lead = useEffectEvent(() => {
    const { additionalData } = route.params.notification as OpenedPush;
    if (isMessagingNotificationType(additionalData?.notificationEventEnum)) {
      navigation.navigate('Home', { screen: 'ChatNav' }, { pop: true });
    } else {
      navigation.navigate('Home', { screen: 'CalendarNav' }, { pop: true });
      navigation.navigate('Notifications');
    }
  });
  useEffect(() => lead(), []);
  return <LoadingState />;
}
