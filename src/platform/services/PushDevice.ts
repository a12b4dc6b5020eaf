/** How the push service knows this device. */
export type PushDevice = { token?: string; playerId?: string };

/** Whether the person allows notifications, and whether the service sends them to this device. */
export type PushState = { permissionsGranted: boolean; isSubscribed: boolean };
