import { createRequests } from './requests';

export type AlertButton = {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
};

type AlertOptions = {
  /** False for a question that must be answered: only its buttons close it. */
  cancelable?: boolean;
  /** Called when the dialog closes without a button. */
  onDismiss?: () => void;
};

export type AlertRequest = AlertOptions & { title: string; message: string; buttons: AlertButton[] };

/** The dialogs that wait for an answer; `DialogHost` draws them. */
export const alerts = createRequests<AlertRequest>();

/** Shows a dialog, from anywhere in the app. Without buttons it has one "OK". */
export function showAlert(
  title: string,
  message = '',
  buttons: AlertButton[] = [{ text: 'OK' }],
  options: AlertOptions = {},
) {
  alerts.add({ title, message, buttons, ...options });
}
