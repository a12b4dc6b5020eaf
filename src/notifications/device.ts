export const ACTIONS = { RESET_ALL: 'RESET_ALL' } as const;

type Action = { type: typeof ACTIONS.RESET_ALL };

/** How the push service knows this device; empty until it is registered. */
export type DeviceState = { oneSignal: { token?: string; playerId?: string } };

const initial: DeviceState = { oneSignal: {} };

export function device(state = initial, action: Action): DeviceState {
  return action.type === ACTIONS.RESET_ALL ? initial : state;
}
