import type { ReactNode } from 'react';
import Svg, { Circle, G, Line, Path } from 'react-native-svg';
import { SCREEN_WIDTH } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { SVG_ICON_LOOKUP } from '@/common/kit/pictures/svgIcons';

const NARROW = 360;

/** Five icons stand in a row also on the narrowest phones. */
export const scaleToScreen = (size: number) => (SCREEN_WIDTH < NARROW ? 0.75 * size : size);

const PAPER = 54;

const Paper = ({ children }: { children: ReactNode }) => (
  <Svg
    aria-hidden
    width={scaleToScreen(PAPER)}
    height={scaleToScreen(PAPER)}
    viewBox={`0 0 ${PAPER} ${PAPER}`}
  >
    {children}
  </Svg>
);

/** A point at an angle, counted against the clock from pointing right. */
function pointAt(x: number, y: number, radius: number, degrees: number) {
  const angle = (degrees * Math.PI) / 180;
  return [x + radius * Math.cos(angle), y - radius * Math.sin(angle)] as const;
}

/** How many of the blocks are done: a pie that fills from the top, in a ring. */
export function BlocksIcon({ started, total }: { started: number; total: number }) {
  const [center, radius] = [27, 18];
  const isStarted = started > 0;
  const [x, y] = pointAt(center, center, radius, 90 - (360 * started) / total);
  const isLarge = started / total > 0.5 ? 1 : 0;
  const isWhole = started === total;
  const glyph = isWhole ? 'M19 28 L25 34 L36 21' : isStarted ? undefined : 'M20 20 L34 34 M34 20 L20 34';
  return (
    <Paper>
      <Circle
        cx={center}
        cy={center}
        r={radius + 4}
        fill="none"
        stroke={isStarted ? COLORS.GREEN : COLORS.GRAY}
        strokeWidth={3}
      />
      {glyph ? (
        <>
          <Circle
            cx={center}
            cy={center}
            r={radius}
            fill={COLORS.GREEN}
            stroke={isStarted ? COLORS.WHITE : COLORS.GRAY}
          />
          <Path d={glyph} fill="none" stroke={COLORS.WHITE} strokeWidth={4} />
        </>
      ) : (
        <>
          <Circle cx={center} cy={center} r={radius} fill={COLORS.BACKGROUND} />
          <Path
            d={`M${center} ${center} V${center - radius} A${radius} ${radius} 0 ${isLarge} 1 ${x} ${y} Z`}
            fill={COLORS.GREEN}
          />
        </>
      )}
    </Paper>
  );
}

/** How much of the drop each score fills, from its bottom. */
const DROP_LEVELS = [0, 0, 1 / 3, 1 / 2, 2 / 3, 1];
const DROP_HEIGHT = 22;
const DROP = 'M7 0 Q0 9 0 15 A7 7 0 0 0 14 15 Q14 9 7 0 Z';

/** The outline of the drop's filled part: from the level down, the rest of its curved sides and the round bottom. */
function fillDrop(level: number) {
  if (level === 1) return DROP;
  const top = DROP_HEIGHT * (1 - level);
  const part = (18 - Math.sqrt(324 - 12 * Math.min(top, 15))) / 6;
  const left = 7 * (1 - part) ** 2;
  const bend = 9 + 6 * part;
  return `M${left} ${top} Q0 ${bend} 0 15 A7 7 0 0 0 14 15 Q14 ${bend} ${14 - left} ${top} Z`;
}

function readinessColor(score: number) {
  if (score >= 3) return COLORS.GREEN;
  if (score === 0) return COLORS.GRAY;
  return score < 2 ? COLORS.RED : COLORS.Y300;
}

/** How ready the athlete felt: a drop beside five marks. */
export function ReadinessIcon({ score }: { score: number | undefined }) {
  const level = score === undefined ? undefined : DROP_LEVELS[Math.round(score)];
  if (score === undefined || level === undefined) return <Paper>{null}</Paper>;
  const color = readinessColor(score);
  return (
    <Paper>
      <G transform="translate(3 4) scale(2)" stroke={color}>
        <Path d={DROP} fill="none" />
        {level > 0 && <Path d={fillDrop(level)} fill={color} stroke="none" />}
        <Path d="M18 1H23M20 6H23M18 11H23M20 16H23M18 21H23" strokeWidth={2} />
      </G>
    </Paper>
  );
}

export const DurationIcon = ({ minutes }: { minutes: number | undefined }) => (
  <Icon name="clock-outline" size={scaleToScreen(PAPER)} color={minutes ? COLORS.FOREGROUND : COLORS.GRAY} />
);

/** Where the needle points for each rating, in degrees against the clock from pointing right. */
const NEEDLE = [173, 173, 147, 134, 117, 90, 72, 60, 45, 33, 7];

function intensityColor(rating: number | undefined) {
  if (rating === undefined) return COLORS.GRAY;
  if (rating < 2) return COLORS.GREEN;
  return rating < 7 ? COLORS.CHAMPION_GOLD : COLORS.RED;
}

/** How hard it was: a dial with a needle. */
export function IntensityIcon({ rating }: { rating: number | undefined }) {
  const degrees = NEEDLE[rating ?? 0];
  if (degrees === undefined) return <Paper>{null}</Paper>;
  const [startX, startY] = pointAt(20, 20, 18, 228);
  const [endX, endY] = pointAt(20, 20, 18, 310);
  const [tipX, tipY] = pointAt(20, 24.7, 14, degrees);
  return (
    <Paper>
      <G transform="translate(3 4) scale(1.2)" stroke={intensityColor(rating)} strokeWidth={4} fill="none">
        <Path d={`M${startX} ${startY} A18 18 0 1 1 ${endX} ${endY}`} />
        <Line x1={20} y1={24.7} x2={tipX} y2={tipY} strokeLinecap="round" />
      </G>
    </Paper>
  );
}

export const WeightIcon = () => (
  <Paper>
    <Path d={SVG_ICON_LOOKUP.pounds} transform="translate(-5 -7) scale(2)" fill={COLORS.BLACK} />
  </Paper>
);
