import { useSyncExternalStore } from 'react';
import { getState, getStore } from '@/app/store';
import { clearFeedback } from '@/core/feedback';
import { DropDownAlert } from './DropDownAlert';

const subscribe = (onChange: () => void) => getStore().subscribe(onChange);
const currentFeedback = () => getState().userFeedback;
const close = () => getStore().dispatch(clearFeedback());

/** Shows what `setFeedback` puts into the store, above every screen. */
export function FeedbackAlert() {
  const feedback = useSyncExternalStore(subscribe, currentFeedback);
  return feedback && <DropDownAlert feedback={feedback} onClose={close} />;
}
