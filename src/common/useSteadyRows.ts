import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useReducer, useState } from 'react';
import { useForegroundEvent } from './useForegroundEvent';

/** Nobody has found a row and tapped it sooner after a list has come into view. */
const FIRST_TAP_MS = 500;

/**
 * Keeps the rows of a list in their places while the person looks at it: an answer that comes late would bring other rows
 * under the finger. What has changed within a row shows at once. New rows and another order show when the list comes into
 * view again, or when `renew` is called, as after the person has loaded the list again.
 */
export function useSteadyRows<Row>(latest: Row[] | undefined, keyOf: (row: Row) => string | number) {
  const isInFront = useIsFocused();
  const [places, setPlaces] = useState<(string | number)[]>();
  const [opening, renew] = useReducer((count: number) => count + 1, 0);
  useForegroundEvent(renew);

  const isKnown = latest !== undefined;
  const hold = useEffectEvent(() => setPlaces(latest?.map(keyOf)));
  // biome-ignore lint/correctness/useExhaustiveDependencies: with each opening the places are taken anew.
  useEffect(() => {
    if (!isInFront || !isKnown) return;
    const holding = setTimeout(() => hold(), FIRST_TAP_MS);
    return () => {
      clearTimeout(holding);
      setPlaces(undefined);
    };
  }, [isInFront, isKnown, opening]);

  const rows = new Map(latest?.map((row) => [keyOf(row), row]));
  return { rows: places && latest ? places.flatMap((key) => rows.get(key) ?? []) : latest, renew };
}
