/*
 * Counts from zero to `value` in steps of 25 ms; a later, higher value counts on from the number
 * then shown.
 */
import { useEffect, useState } from 'react';
import { Text, type TextProps } from '@/platform/text/Text';

const STEP_MS = 25;

type TickerTextProps = Omit<TextProps, 'children'> & {
  value: number;
  numberOfSteps?: number;
  formatter?: (shown: number) => string;
};

/** A number that counts up to its value. */
export function TickerText({ value, numberOfSteps = 20, formatter = String, ...props }: TickerTextProps) {
  const [shown, setShown] = useState(0);

  useEffect(() => {
    // At least 1, or a small value would never arrive: 5 / 20 rounds to 0.
    const countBy = Math.max(1, Math.round(value / numberOfSteps));
    const counting = setInterval(() => {
      setShown((last) => {
        // The last step is cut short: 12 goes on to 12.5, not 13. A value below the number shown,
        // such as -3 at the start, is taken at once.
        const next = last < value ? Math.min(value, last + countBy) : value;
        if (next === value) clearInterval(counting);
        return next;
      });
    }, STEP_MS);
    return () => clearInterval(counting);
  }, [value, numberOfSteps]);

  return <Text {...props}>{formatter(shown)}</Text>;
}
