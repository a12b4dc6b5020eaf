import { useId } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { COLORS, ThemeManager } from '@/common/kit/look/theme';

/** Lines on a square of 100, in the middle of the scene. */
const SUBJECTS = {
  lifter: {
    lines:
      'M8 22H92M14 10V34M21 13V31M86 10V34M79 13V31M35 22 40 41H60L65 22M41 42 44 60H56L59 42M44 60 36 74 40 90M56 60 64 74 60 90M33 90H43M57 90H67',
    head: [50, 31, 6],
  },
  kettlebell: {
    lines:
      'M36 44C26 50 21 58 21 67C21 76 26 84 33 88L67 88C74 84 79 76 79 67C79 58 74 50 64 44M36 44C27 28 32 13 50 13C68 13 73 28 64 44M43 40C38 29 41 22 50 22C59 22 62 29 57 40C52 39 48 39 43 40ZM31 69C31 62 33 58 38 54',
  },
  runner: {
    lines:
      'M58 30 45 52 60 64 52 88M45 52 32 66 14 64M58 30 42 32 32 44M58 30 68 44 82 40M46 88H54M12 60 14 66M10 30H24M6 42H18',
    head: [65, 18, 7],
  },
  rack: {
    lines:
      'M24 92V10M76 92V10M16 92H32M68 92H84M24 14H76M6 40H94M12 28V52M18 31V49M88 28V52M82 31V49M24 46H30M76 46H70M34 76H66M38 76V92M62 76V92',
  },
} satisfies Record<string, { lines: string; head?: number[] }>;

const STROKES =
  'M-30 40C20 22 70 6 130 -8M-30 76C30 56 80 38 140 18M-20 108C30 92 84 74 134 54M-10 140C40 124 90 108 140 90';

export type SceneName = keyof typeof SUBJECTS;

type SceneProps = {
  /** Without a subject it is the ground for a text. */
  subject?: SceneName;
  /** The scene darkens from here down, as a fraction of its height. Without it the scene stays clear. */
  fadesFrom?: number;
};

/** Fills its place: the strokes of the marker, larger, on a dark ground, the same in both themes. */
export function Scene({ subject, fadesFrom }: SceneProps) {
  const { lines, head }: { lines: string; head?: number[] } = subject ? SUBJECTS[subject] : { lines: '' };
  return (
    <>
      <Svg
        aria-hidden
        width="100%"
        height="100%"
        viewBox="0 0 100 130"
        preserveAspectRatio="xMidYMid slice"
        style={[StyleSheet.absoluteFill]}
      >
        <Rect x={-200} y={-200} width={500} height={530} fill={COLORS.ALWAYS_BLACK} />
        <G fill="none" strokeLinecap="round" strokeLinejoin="round">
          <Path
            d={STROKES}
            stroke={ThemeManager.getColor('PRIMARY_HIGHLIGHT', 'dark')}
            strokeWidth={15}
            opacity={subject ? 1 : 0.4}
          />
          <G transform="translate(14 18) scale(0.72)" stroke={COLORS.ALWAYS_WHITE} strokeWidth={1.2}>
            <Path d={lines} />
            {head && <Circle cx={head[0]} cy={head[1]} r={head[2]} />}
          </G>
        </G>
      </Svg>
      {fadesFrom !== undefined && <Fade from={fadesFrom} />}
    </>
  );
}

/** Not a part of the scene's drawing: in a low place that one is cropped, and the dark end would be cut off. */
function Fade({ from }: { from: number }) {
  const id = useId();
  return (
    <Svg aria-hidden width="100%" height="100%" style={[StyleSheet.absoluteFill]}>
      <Defs>
        <LinearGradient id={id} x1="0" y1={from} x2="0" y2="1">
          <Stop offset="0" stopColor={COLORS.ALWAYS_BLACK} stopOpacity={0} />
          <Stop offset="1" stopColor={COLORS.ALWAYS_BLACK} stopOpacity={1} />
        </LinearGradient>
      </Defs>
      <Rect width="100%" height="100%" fill={`url(#${id})`} />
    </Svg>
  );
}
