import { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';

const WIDTH = 125;
const HEIGHT = 100;

const STROKES = {
  scribbled:
    'M15 36C44 30 76 27 106 27C78 34 46 42 19 53C48 47 80 45 110 47C84 53 54 62 27 73C54 68 80 67 104 69',
  rising: 'M14 68C42 56 76 40 107 26C80 44 50 60 25 77C54 66 86 54 112 46',
  falling: 'M13 30C44 32 78 42 110 58C80 52 46 47 18 49C48 54 78 64 104 77',
};

export type MarkerShape = keyof typeof STROKES;

type MarkerProps = {
  shape: MarkerShape;
  /** The size of the drawing that it fills, in the drawing's own units. */
  width: number;
  height: number;
  color?: string;
};

/** What the marker leaves behind the subject of a drawing, in a few quick strokes. */
export function Marker({ shape, width, height, color = COLORS.PRIMARY_HIGHLIGHT }: MarkerProps) {
  const scale = Math.min(width / WIDTH, height / HEIGHT);
  const [left, top] = [(width - scale * WIDTH) / 2, (height - scale * HEIGHT) / 2];
  return (
    <Path
      d={STROKES[shape]}
      transform={`translate(${left} ${top}) scale(${scale})`}
      fill="none"
      stroke={color}
      strokeWidth={15}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  );
}
