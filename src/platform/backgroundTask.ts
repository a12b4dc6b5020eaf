import { requireOptionalNativeModule } from 'expo';

type BackgroundTask = {
  /** Asks the phone to keep the app running behind others for so long. Gives the task's id, or null. */
  start: (seconds: number) => Promise<string | null>;
  done: (taskId: string) => Promise<void>;
  /** Seconds that the phone still grants; asked on iOS only. */
  timeRemaining: () => Promise<number>;
};

/** The app's own native module; null in a browser, and in builds without it. */
export const VXBackgroundTask = requireOptionalNativeModule<BackgroundTask>('VXBackgroundTask');
