import { useState } from 'react';

const kept = new Map<string, unknown>();

/**
 * State that is there again when its screen has been left and is opened anew, until the app is closed. The key names the
 * user as well, and stays the same while the component is mounted.
 */
export function useKept<T>(key: string, first: T) {
  const [value, setValue] = useState(() => (kept.has(key) ? (kept.get(key) as T) : first));
  const keep = (next: T) => {
    kept.set(key, next);
    setValue(next);
  };
  return [value, keep] as const;
}
