import Svg, { G } from 'react-native-svg';
import { COLORS } from '../theme';

type DrawingProps = {
  /** The shown size; what is drawn lies in a square of 100. */
  size: number;
  children: React.ReactNode;
};

/** The hand in which everything in the app is drawn: lines two points wide, at every size, with round ends. */
export function Drawing({ size, children }: DrawingProps) {
  return (
    <Svg width={size} height={size} viewBox="0 0 100 100">
      <G
        fill="none"
        stroke={COLORS.BLACK}
        strokeWidth={200 / size}
        strokeLinecap="round"
        strokeLinejoin="round"
      >
        {children}
      </G>
    </Svg>
  );
}
