import { useState } from 'react';
import { useForegroundEvent } from '@/common/useForegroundEvent';

/** Today, as a text that changes only when the app comes back on another day: never under the user's hands. */
export function useCurrentDate() {
  const [today, setToday] = useState(() => new Date().toDateString());
  useForegroundEvent(() => setToday(new Date().toDateString()));
  return today;
}
