import type { PushDevice } from './PushDevice';

export function startPush(_onOpen: (notification: object) => void) {}

export async function registerForPush(): Promise<PushDevice | undefined> {
  return undefined;
}

export function stopPush() {}
