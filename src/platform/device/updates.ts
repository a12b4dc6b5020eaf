import * as Updates from 'expo-updates';
import { noteFollowedLink } from './links';

/** Not while developing, nor in a build that has nowhere to look. */
export const canCheckForUpdates = Updates.isEnabled;

/** Tells the running update from others; nothing where the app runs as it was installed. */
export const updateLabel = Updates.isEmbeddedLaunch ? undefined : Updates.updateId?.slice(0, 8);

export const isUpdateThere = async () => (await Updates.checkForUpdateAsync()).isAvailable;

/** All of an update has come, and is being made ready for the next start. */
export function useIsInstalling() {
  const { isDownloading, downloadProgress } = Updates.useUpdates();
  return isDownloading && downloadProgress === 1;
}

/** It runs from the next start on. */
export const installUpdate = async () => void (await Updates.fetchUpdateAsync());

export async function startUpdate() {
  await noteFollowedLink();
  await Updates.reloadAsync();
}
