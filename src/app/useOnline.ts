import { useEffect, useState } from 'react';
import { getRequestState, getRequestStore } from '@/core/requestStore';

/** Counts as online until the device has said otherwise. */
export function useOnline() {
  const [online, setOnline] = useState(true);
  useEffect(() => getRequestStore().subscribe(() => setOnline(getRequestState().connectivity)), []);
  return online;
}
