/*
 * Draws a page with two rings, a line below its head, and a tick to the right of six dashes.
 */
import { Path, Rect } from 'react-native-svg';
import { Drawing } from './Drawing';

/** A month with one day ticked. */
export function CalendarPage({ size }: { size: number }) {
  return (
    <Drawing width={size} marker="rising">
      <Rect x={16} y={20} width={68} height={64} rx={6} />
      <Path d="M16 38 H84 M33 12 V27 M67 12 V27 M28 50 H34 M44 50 H50 M28 62 H34 M44 62 H50 M28 74 H34 M44 74 H50 M60 62 L67 70 L78 54" />
    </Drawing>
  );
}
