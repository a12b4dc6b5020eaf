import { AccessibilityInfo, type HostInstance } from 'react-native';

/** Takes a screen reader, in the browser the keyboard too, to a control that is drawn. */
export function moveFocus({ current }: React.RefObject<HostInstance | null>) {
  if (current) AccessibilityInfo.sendAccessibilityEvent(current, 'focus');
}
