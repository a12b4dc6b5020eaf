import { APP_UPGRADE_LINK } from '@/core/links';
import { openLink } from '@/platform/device/links';
import { restart } from '@/platform/device/restart';
import { showAlert } from '@/platform/windows/dialog';
import { onQuietMoment } from '@/platform/windows/occupation';

const QUIET_MS = 1000;
const RESTART_DELAY_MS = 500;

/**
 * The server no longer answers this version of the app, and only the update leads on. The dialog waits for a quiet moment,
 * so that somebody who is typing can finish.
 */
export function askToUpdate() {
  const stopWaiting = onQuietMoment(() => {
    stopWaiting();
    showUpdate();
  }, QUIET_MS);
}

const showUpdate = () =>
  showAlert(
    'Update Required',
    'This version of Vantorix is no longer supported. To continue using the application please update to the most recent version in the App Store.',
    [
      {
        text: 'Update',
        onPress: () => {
          openLink(APP_UPGRADE_LINK);
          setTimeout(restart, RESTART_DELAY_MS);
        },
      },
    ],
    { cancelable: false },
  );
