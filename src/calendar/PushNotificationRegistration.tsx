import { type ReactNode, use, useEffect } from 'react';
import { PushNotificationContext } from '@/notifications/PushNotificationContext';

/** Being on the screen registers the device for push notifications. */
export function PushNotificationRegistration({ children = null }: { children?: ReactNode }) {
  const { registerDevice } = use(PushNotificationContext);
  useEffect(() => registerDevice(), [registerDevice]);
  return children;
}
