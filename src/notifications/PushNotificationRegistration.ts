import { useEffect } from 'react';
import { useAppDispatch } from '@/core/hooks';
import { registerDevice } from './device';

/** Being on the screen registers the device for push notifications. */
export function PushNotificationRegistration() {
  const dispatch = useAppDispatch();
  useEffect(() => void dispatch(registerDevice()), [dispatch]);
  return null;
}
