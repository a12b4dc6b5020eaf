import { AUTH_ACTIONS, getAuthStore } from '@/core/authStore';

/** Signs the user out; what was not sent yet waits on the device. Where to go next is the caller's to say. */
export const useLogout = () => () => {
  getAuthStore().dispatch({ type: AUTH_ACTIONS.LOGOUT });
};
