import { StyleSheet } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { PAPER } from './paper';

const STROKES = {
  /** From one edge to the other and back, over the upper half. */
  high: 'M-60 150C90 90 260 60 470 70C280 130 90 190 -60 270C120 210 300 190 470 200C300 250 110 300 -50 390',
  low: 'M-60 440C100 400 280 380 470 390C290 440 100 500 -60 570C110 520 300 500 470 520C300 560 120 620 -40 690',
  steep:
    'M-80 660C80 470 220 240 330 -60C290 170 180 460 60 780C210 580 350 330 470 120C420 330 340 560 250 790',
};

type GroundProps = { color: string; stroke: keyof typeof STROKES; strokeColor: string };

/** What a page is drawn on: a few broad strokes of the marker, which go on beyond the paper in any window. */
export const Ground = ({ color, stroke, strokeColor }: GroundProps) => (
  <Svg
    aria-hidden
    width="100%"
    height="100%"
    viewBox={`0 0 ${PAPER.width} ${PAPER.height}`}
    preserveAspectRatio="xMidYMid slice"
    style={[StyleSheet.absoluteFill]}
  >
    <Rect x={-PAPER.width} y={-PAPER.height} width={3 * PAPER.width} height={3 * PAPER.height} fill={color} />
    <Path
      d={STROKES[stroke]}
      fill="none"
      stroke={strokeColor}
      strokeWidth={92}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
