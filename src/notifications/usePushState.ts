import { useEffect, useState } from 'react';
import { useForegroundEvent } from '@/common/useForegroundEvent';
import type { PushState } from '@/platform/services/PushDevice';
import { onPushStateChange, readPushState } from '@/platform/services/push';

/** Whether pushes reach this device, as it is now: the person may have been in the phone's settings. */
export function usePushState(): PushState | undefined {
  const [state, setState] = useState<PushState>();
  const [read] = useState(() => () => void readPushState().then(setState, () => {}));
  useEffect(() => {
    read();
    return onPushStateChange(read);
  }, [read]);
  useForegroundEvent(read);
  return state;
}
