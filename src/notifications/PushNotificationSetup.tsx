import { useEffect, useState } from 'react';
import { useAppDispatch } from '@/core/hooks';
import { console } from '@/core/logger';
import { navigate, whenAppIsOpen } from '@/core/navigation';
import { startPush } from '@/platform/services/push';
import { registerDevice } from './device';
import { PushNotificationContext } from './PushNotificationContext';

/** Runs the push service, and leads whoever opens a notification to what it is about. */
export function PushNotificationSetup({ children }: { children: React.ReactNode }) {
  const dispatch = useAppDispatch();
  // One value for good: whoever uses it registers again when it changes.
  const [push] = useState(() => ({
    registerDevice: () => {
      dispatch(registerDevice()).catch((error) => console.warn('No push notifications', error));
    },
  }));

  useEffect(() => {
    startPush((notification) => whenAppIsOpen(() => navigate('PushNotificationRouter', { notification })));
  }, []);

  return <PushNotificationContext value={push}>{children}</PushNotificationContext>;
}
