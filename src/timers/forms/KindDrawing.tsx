import { Circle, Path } from 'react-native-svg';
import { Drawing } from '@/common/kit/art/Drawing';
import type { TimerKind } from '@/timers/setup';

/** What each kind is about. */
const SUBJECTS: Record<TimerKind, React.ReactNode> = {
  // A bottle of water.
  Rest: (
    <Path d="M42 12 H58 V24 H42 Z M44 24 V32 L34 44 V82 Q34 88 40 88 H60 Q66 88 66 82 V44 L56 32 V24 M34 58 H66 M34 72 H66" />
  ),
  Stopwatch: (
    <>
      <Circle cx={50} cy={57} r={32} />
      <Path d="M42 11 H58 M50 11 V25 M75 30 L80 25 M50 57 L63 44" />
    </>
  ),
  // Round after round.
  Amrap: (
    <Path d="M22 40 A32 32 0 0 1 80 42 M82 24 V43 H63 M78 60 A32 32 0 0 1 20 58 M18 76 V57 H37 M50 40 V60 M40 50 H60" />
  ),
  // The flag at the finish.
  'For Time': <Path d="M28 90 V14 M28 18 H78 V54 H28 M45 18 V54 M61 18 V54 M28 36 H78" />,
  // Long work, short rest, all alike.
  Tabata: (
    <Path d="M10 78 V30 H28 V78 M28 60 H38 V78 M38 78 V30 H56 V78 M56 60 H66 V78 M66 78 V30 H84 V78 M6 78 H94" />
  ),
  // Work and rest, each as long as one likes.
  Interval: <Path d="M12 78 V24 H36 V78 M36 62 H52 V78 M52 78 V40 H62 V78 M62 54 H86 V78 M6 78 H94" />,
  // A minute, and again.
  Emom: (
    <>
      <Circle cx={50} cy={50} r={36} />
      <Path d="M50 50 V24 M50 14 V20 M50 80 V86 M14 50 H20 M80 50 H86 M62 62 L74 74 M74 64 V74 H64" />
    </>
  ),
};

export const KindDrawing = ({ kind }: { kind: TimerKind }) => (
  <Drawing width={64} marker="scribbled">
    {SUBJECTS[kind]}
  </Drawing>
);
