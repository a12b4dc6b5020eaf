/*
 * Picks a line drawing by kind of question and by the position of the answer, and strokes it in
 * the given colour. The drawings are SVG path strings, some put together from shared outlines.
 */
import Svg, { Path } from 'react-native-svg';

/**
 * Two half arcs, because an SVG arc that ends where it starts draws nothing. With a radius of 9.5
 * around 12 the circle reaches from 2.5 to 21.5. The two short strokes are the eyes, and each face
 * adds its mouth behind them.
 */
const CIRCLE = 'M12 2.5A9.5 9.5 0 1 0 12 21.5A9.5 9.5 0 1 0 12 2.5M9 9V9.5M15 9V9.5';
const CLOUD = 'M7 19.5H17.3A4.3 4.3 0 0 0 18 10.9A6.4 6.4 0 0 0 5.6 11.8A4 4 0 0 0 7 19.5Z';

/**
 * Repeats one drawing for all five answers, so that the lookup by index works the same for each
 * kind.
 */
const always = (drawing: string) => [drawing, drawing, drawing, drawing, drawing];

/** Lines on a square of 24, for each kind of question and from the worst answer to the best. */
const DRAWINGS: Record<string, string[]> = {
  sleep: always('M3 13H9L3 20.5H9M11 7.5H16L11 13H16M17.5 2.5H21L17.5 6.5H21'),
  face: [
    `${CIRCLE}M7.5 17.2C9 13.4 15 13.4 16.5 17.2`,
    `${CIRCLE}M8 16.4C9.5 14.6 14.5 14.6 16 16.4`,
    `${CIRCLE}M8 15.5H16`,
    `${CIRCLE}M8 14.6C9.5 16.6 14.5 16.6 16 14.6`,
    `${CIRCLE}M7 13.8C8 18.8 16 18.8 17 13.8Z`,
  ],
  weather: [
    CLOUD,
    CLOUD,
    `${CLOUD}M14.2 5.9A4.3 4.3 0 0 1 21 10.2M16.8 2V3M21.7 4.3 21 5M23 8.8H22`,
    ...Array<string>(2).fill(
      'M12 7.2A4.8 4.8 0 1 0 12 16.8A4.8 4.8 0 1 0 12 7.2M12 2V3.5M12 20.5V22M2 12H3.5M20.5 12H22M4.9 4.9 6 6M18 18 19.1 19.1M4.9 19.1 6 18M18 6 19.1 4.9',
    ),
  ],
  energy: always('M13.5 2 5.5 13.5H11.5L10.5 22 18.5 10.5H12.5Z'),
  stress: always(
    'M12 12.5C12 11 14 11 14 12.7C14 15.3 9.7 15.3 9.7 12.2C9.7 8.4 16.4 8.2 16.4 12.8C16.4 18 7.2 17.9 7.2 12C7.2 5.7 19 5.6 19 12.8C19 21 4.5 21.2 4.5 12C4.5 6.5 8.5 3.5 12.5 3.5',
  ),
  soreness: always(
    'M4.4 13.2 13.2 4.4A4.5 4.5 0 0 1 19.6 10.8L10.8 19.6A4.5 4.5 0 0 1 4.4 13.2ZM8.4 9.2 14.8 15.6M12 10V10.1M14 12V12.1M10 12V12.1M12 14V14.1',
  ),
};

type SurveyAnswerIconProps = { questionType: string; answerIndex: number; color: string };

/** A drawing for the question, which may change with the answer. Unknown kinds of questions have none. */
export function SurveyAnswerIcon({ questionType, answerIndex, color }: SurveyAnswerIconProps) {
  // An unknown kind or an index above 4 gives undefined. The Svg is still drawn, empty, and keeps
  // its 80 by 80 room.
  const drawing = DRAWINGS[questionType]?.[answerIndex];
  return (
    <Svg aria-hidden width={80} height={80} viewBox="0 0 24 24">
      {drawing && (
        <Path
          d={drawing}
          fill="none"
          stroke={color}
          strokeWidth={1.5}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      )}
    </Svg>
  );
}
