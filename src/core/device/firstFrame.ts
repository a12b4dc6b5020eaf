import { AppReady } from './AppReady';

const LONGEST_WAIT_MS = 2000;

const { promise: isDrawn, resolve: end } = Promise.withResolvers<void>();
let isAwaited = false;

/**
 * Ends when the app has drawn its first screen. Until then the processor is for drawing it: calls to the server wait.
 * Where no screen is drawn there is nothing to wait for.
 */
export const firstFrame = () => (isAwaited ? isDrawn : undefined);

/** For the root component, before anything calls the server. */
export async function awaitFirstFrame() {
  isAwaited = true;
  await AppReady.getInstance().ready();
  // A page in the background draws nothing, and unsent training goes out all the same.
  setTimeout(end, LONGEST_WAIT_MS);
}

/** The first screen is made, and drawn with the next frame. */
export const endFirstFrame = () => void requestAnimationFrame(() => setTimeout(end));
