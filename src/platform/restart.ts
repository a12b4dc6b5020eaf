import { reloadAppAsync } from 'expo';

/** Starts the app's code again, as after a cold start. */
export function restart() {
  reloadAppAsync();
}
