import { useSyncExternalStore } from 'react';
import { actionSheets } from '@/platform/windows/actionSheet';
import { ActionSheet } from './ActionSheet';

/** Draws what `showActionSheet` offers. The root component mounts it once. */
export function ActionSheetHost() {
  const sheet = useSyncExternalStore(actionSheets.subscribe, actionSheets.current);
  if (!sheet) return null;
  // Closed before the choice is handled: it may open the next sheet.
  const select = (index: number) => {
    if (actionSheets.remove(sheet.key)) sheet.onSelect(index);
  };
  return <ActionSheet {...sheet} key={sheet.key} onSelect={select} />;
}
