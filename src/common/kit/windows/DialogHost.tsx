import { useSyncExternalStore } from 'react';
import { alerts } from '@/platform/windows/dialog';
import { Dialog } from './Dialog';

/** Draws what `showAlert` asks. The root component mounts it once. */
export function DialogHost() {
  const alert = useSyncExternalStore(alerts.subscribe, alerts.current);
  if (!alert) return null;
  // Closed before the answer is handled: its button may ask the next question.
  const answer = (respond?: () => void) => {
    if (alerts.remove(alert.key)) respond?.();
  };
  return <Dialog {...alert} key={alert.key} onAnswer={answer} />;
}
