/** How the push service knows this device. */
export type PushDevice = { token?: string; playerId?: string };
