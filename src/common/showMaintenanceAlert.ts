/*
 * Tells the user in an alert dialog that the app is offline for now and what still works.
 */
import { showAlert } from '@/platform/windows/dialog';

export const showMaintenanceAlert = () =>
  showAlert(
    'App is temporarily offline',
    'We are currently busy making Vantorix better and faster. Your logging data will always be saved,\nso if you already have your calendar loaded, feel free to train. Other functionality will be limited.',
  );
