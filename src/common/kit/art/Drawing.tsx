import Svg, { G } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';
import { Marker, type MarkerShape } from './Marker';

type DrawingProps = {
  /** The shown size. */
  width: number;
  height?: number;
  /** Width and height of the paper, in the units of what is drawn on it. */
  paper?: [width: number, height: number];
  marker?: MarkerShape;
  children?: React.ReactNode;
};

/**
 * The hand in which everything in the app is drawn: lines two points wide, at every size, with round ends,
 * and the stroke of a marker behind them. What it means is said beside it.
 */
export function Drawing({ width, height = width, paper = [100, 100], marker, children }: DrawingProps) {
  const [paperWidth, paperHeight] = paper;
  return (
    <Svg aria-hidden width={width} height={height} viewBox={`0 0 ${paperWidth} ${paperHeight}`}>
      {marker && <Marker shape={marker} width={paperWidth} height={paperHeight} />}
      <G
        fill="none"
        stroke={COLORS.BLACK}
        strokeWidth={2 * Math.max(paperWidth / width, paperHeight / height)}
        strokeLinecap="round"
        strokeLinejoin="round"
      >
        {children}
      </G>
    </Svg>
  );
}
