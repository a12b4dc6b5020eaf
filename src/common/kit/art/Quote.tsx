/*
 * Draws one closed outline twice, the second 21 units to the right of the first, on a 52 by 40
 * paper.
 */
import { Path } from 'react-native-svg';
import { Drawing } from './Drawing';

/** An opening quotation mark. */
export function Quote({ height, width }: { height: number; width: number }) {
  return (
    <Drawing width={width} height={height} paper={[52, 40]} marker="rising">
      <Path d="M22 6C14 9 9 15 9 24V33H22V21H15C15 16 18 13 22 11ZM43 6C35 9 30 15 30 24V33H43V21H36C36 16 39 13 43 11Z" />
    </Drawing>
  );
}
