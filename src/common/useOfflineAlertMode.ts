import { use } from 'react';
import { showAlert } from '@/platform/windows/dialog';
import { OnlineContext } from './OnlineContext';

const showOfflineAlert = () =>
  showAlert('Offline Mode', 'This feature is unavailable when offline.', [{ text: 'Got it' }]);

/** For actions that need the server: test `online` before one, and show the alert in its place. */
export function useOfflineAlertMode() {
  const { online } = use(OnlineContext);
  return { online, showOfflineAlert };
}
