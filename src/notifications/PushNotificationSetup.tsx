import { useEffect, useState } from 'react';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { navigate, whenAppIsOpen } from '@/core/navigation';
import { startPush, tagPushUser } from '@/platform/services/push';
import { registerDevice } from './device';
import { PushNotificationContext } from './PushNotificationContext';

/** Runs the push service, and leads whoever opens a notification to what it is about. */
export function PushNotificationSetup({ children }: { children: React.ReactNode }) {
  const dispatch = useAppDispatch();
  // One value for good: whoever uses it registers again when it changes.
  const [push] = useState(() => ({
    registerDevice: () => void dispatch(registerDevice()),
  }));

  useEffect(() => {
    startPush((notification) => whenAppIsOpen(() => navigate('PushNotificationRouter', { notification })));
  }, []);

  const isCoach = useAppSelector(({ user }) => user.isCoach);
  useEffect(() => {
    if (isCoach !== undefined) tagPushUser('is_coach', String(isCoach));
  }, [isCoach]);

  return <PushNotificationContext value={push}>{children}</PushNotificationContext>;
}
