import { use } from 'react';
import { AUTH_ACTIONS, getAuthStore } from '@/core/authStore';
import { PushNotificationContext } from '@/notifications/PushNotificationContext';

/** Signs the user out; what was not sent yet waits on the device. Where to go next is the caller's to say. */
export function useLogout() {
  const { unregisterDevice } = use(PushNotificationContext);
  return () => {
    unregisterDevice();
    getAuthStore().dispatch({ type: AUTH_ACTIONS.LOGOUT });
  };
}
