import { useEffect } from 'react';
import { useAppSelector } from '@/core/hooks';
import { navigate, whenAppIsOpen } from '@/core/navigation';
import { startPush, tagPushUser } from '@/platform/services/push';

/** Runs the push service, and leads whoever opens a notification to what it is about. */
export function PushNotificationSetup() {
  useEffect(() => {
    startPush((notification) => whenAppIsOpen(() => navigate('PushNotificationRouter', { notification })));
  }, []);

  const isCoach = useAppSelector(({ user }) => user.isCoach);
  useEffect(() => {
    if (isCoach !== undefined) tagPushUser('is_coach', String(isCoach));
  }, [isCoach]);

  return null;
}
