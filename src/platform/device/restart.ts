import { reloadAppAsync } from 'expo';
import { noteFollowedLink } from './links';

/** Starts the app's code again, as after a cold start. */
export async function restart() {
  await noteFollowedLink();
  reloadAppAsync();
}
