/*
 * Answers for push notifications in browsers without doing anything: registration and state
 * resolve to `undefined`, and listening returns a stop function that does nothing.
 */
import type { PushDevice, PushState } from './PushDevice';

export function startPush(_onOpen: (notification: object) => void) {}

export async function registerForPush(): Promise<PushDevice | undefined> {
  return undefined;
}

export const readPushState = async (): Promise<PushState | undefined> => undefined;

export const onPushStateChange = (_listener: () => void) => () => {};

export function subscribeToPush() {}

export function tagPushUser(_name: string, _value: string) {}

export function stopPush() {}
