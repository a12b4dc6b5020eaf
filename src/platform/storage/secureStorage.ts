import { AFTER_FIRST_UNLOCK, deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import { currentAppState, onAppStateChange } from '@/platform/device/appState';
import { isFirstStart } from './database';

const TRIES = 5;
const PAUSE_MS = 300;

const written = new Set<string>();

/** For secrets: texts by key that no other app can read. */
export async function getItem(key: string) {
  // iOS keeps them when the app is deleted: a new installation must not open as its former user.
  if (isFirstStart() && !written.has(key)) await deleteItemAsync(key);
  for (let attempt = 1; ; attempt += 1) {
    try {
      return await getItemAsync(key);
    } catch (error) {
      // A locked phone refuses. That says nothing about what is stored, so wait until somebody has the app open.
      if (currentAppState() !== 'active') await untilActive();
      else if (attempt >= TRIES) throw error;
      else await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
    }
  }
}

const untilActive = () =>
  new Promise<void>((resolve) => {
    const stop = onAppStateChange((state) => {
      if (state !== 'active') return;
      stop();
      resolve();
    });
  });

export function setItem(key: string, text: string) {
  written.add(key);
  // A push message or a timer may start the app while the phone is locked.
  return setItemAsync(key, text, { keychainAccessible: AFTER_FIRST_UNLOCK });
}

export const removeItem = (key: string) => deleteItemAsync(key);

/** Calls back when another open page of the app has changed the text. A phone has only one. */
export const onChangeElsewhere = (_key: string, _listener: (text: string | null) => void) => {};
