import { useEffect, useState } from 'react';

/** Follows the value once it has stayed the same for so many milliseconds. */
export function useDebouncedValue<Value>(value: Value, delay: number) {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const waiting = setTimeout(() => setSettled(value), delay);
    return () => clearTimeout(waiting);
  }, [value, delay]);
  return settled;
}
