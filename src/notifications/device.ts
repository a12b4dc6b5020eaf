import type { AppDispatch, RootState } from '@/app/store';
import { console } from '@/core/logger';
import { resendLater } from '@/core/outbox/resending';
import { clearOneSignalId, setOneSignalId } from '@/core/server/api';
import { isFinal } from '@/core/server/ask';
import type { PushDevice } from '@/platform/services/PushDevice';
import { registerForPush, stopPush } from '@/platform/services/push';

export const ACTIONS = {
  SET_ONESIGNAL_INFO: 'set-onesignal-info',
  CLEAR_ONESIGNAL_INFO: 'clear-onesignal-info',
} as const;

type Action =
  ({ type: typeof ACTIONS.SET_ONESIGNAL_INFO } & PushDevice) | { type: typeof ACTIONS.CLEAR_ONESIGNAL_INFO };

/** Empty until the device is registered. */
type DeviceState = { oneSignal: PushDevice };

const initial: DeviceState = { oneSignal: {} };

export function device(state = initial, action: Action): DeviceState {
  switch (action.type) {
    case ACTIONS.SET_ONESIGNAL_INFO:
      return { oneSignal: { token: action.token, playerId: action.playerId } };
    case ACTIONS.CLEAR_ONESIGNAL_INFO:
      return initial;
    default:
      return state;
  }
}

/** The id of this device that the server has yet to hear of. */
let untoldId: string | undefined;

/** Sends the device's id, again and again until there is an answer. Otherwise it would wait for the app's next start. */
export async function sendDevice() {
  const playerId = untoldId;
  const answer = await setOneSignalId(playerId);
  if (untoldId !== playerId) return;
  if (answer?.error && !isFinal(answer.error)) resendLater();
  else untoldId = undefined;
}

/** Sends this user's notifications to this device. */
export const registerDevice = () => async (dispatch: AppDispatch) => {
  try {
    const registered = await registerForPush();
    if (!registered) return;
    untoldId = registered.playerId;
    sendDevice();
    dispatch({ type: ACTIONS.SET_ONESIGNAL_INFO, ...registered });
  } catch (error) {
    console.warn('No push notifications', error);
  }
};

/** To be called while the user is still signed in. */
export const unregisterDevice = () => (dispatch: AppDispatch, getState: () => RootState) => {
  untoldId = undefined;
  const { playerId } = getState().device.oneSignal;
  if (playerId) clearOneSignalId(playerId);
  dispatch({ type: ACTIONS.CLEAR_ONESIGNAL_INFO });
  stopPush();
};
