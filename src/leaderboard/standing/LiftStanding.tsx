/*
 * Shows a lift as its repetition maximum beside the raw and scaled percentiles, with the next goal
 * below. The record's weight and selection go into the query, and its answer decides between
 * FiguresMissing, the percentiles and a sentence that says why there are none. The component keeps
 * no state of its own: a new record comes in as props and leads to a new request.
 */
import { skipToken } from '@reduxjs/toolkit/query';
import { View } from 'react-native';
import { InfoButton } from '@/common/kit/buttons/InfoButton';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { type BoardSelection, useLiftStandingQuery } from '@/leaderboard/api';
import { Figure } from './Figure';
import { FiguresMissing } from './FiguresMissing';
import { GoalLine } from './GoalLine';
import { MOST_TEXT_SCALE, standingStyles as styles } from './standingStyles';

/** With more repetitions a lift says little about strength, and is not compared. */
export const MOST_COMPARED_REPS = 15;

const EXPLANATION = [
  'Your Raw Percentile shows you what percent of people you perform better than.',
  'Your Scaled Percentile makes the same comparison after adjusting performances for body weight. Scaling lets you compare and compete with more people by putting people of different body weights on an equal playing field.',
  'Vantorix’s Scaled Score takes into account how body weight and strength are truly related - as people get bigger they don’t gain a fixed amount of strength per pound of body weight. For example, a person twice your size isn’t expected to lift twice as much as you.',
].join('\n\n');

type LiftStandingProps = {
  exerciseId: number;
  userId: number;
  selection: BoardSelection;
  reps: number;
  weight: number;
};

/** How a lift stands among those of others, and the next goal. */
export function LiftStanding({ exerciseId, userId, selection, reps, weight }: LiftStandingProps) {
  const isCompared = reps <= MOST_COMPARED_REPS;
  // The weight is part of the argument, so a new record has its own cache entry. currentData,
  // unlike data, is undefined until the answer for the present argument is there, which keeps a
  // goal reckoned from 100 from being added to 110.
  const load = useLiftStandingQuery(isCompared ? { exerciseId, userId, selection, weight } : skipToken);
  // A missing percentile becomes null and is tested as null, so a percentile of 0 is still shown.
  const { percentile = null, scaledPercentile = null, goal } = load.currentData ?? {};
  const hasPercentiles = percentile !== null && scaledPercentile !== null;
  // The goal comes as an increase over the record: 100 and an increase of 10 make 110. The 0 is
  // never seen, as the line is drawn only with a goal.
  const goalWeight = goal ? weight + goal.weightIncrease : 0;

  // Above 15 repetitions the query is skipped and has no data, so isCompared is tested first;
  // otherwise the spinner would stay for good. The goal's weight is written whole where it is
  // whole, as 110, and with two decimals where it isn't, as 102.50.
  return (
    <View>
      <View style={styles.row}>
        <RepMax reps={reps} weight={weight} />
        <View style={styles.divider} />
        {isCompared && !load.currentData ? (
          <FiguresMissing {...load} />
        ) : hasPercentiles ? (
          <View style={styles.column}>
            <View style={styles.row}>
              <Paragraph maxFontSizeMultiplier={MOST_TEXT_SCALE} style={[styles.title, { marginRight: 6 }]}>
                PERCENTILES
              </Paragraph>
              <InfoButton
                title="Percentiles"
                body={EXPLANATION}
                segmentEventKey="Mobile-Info-Button-Opened"
              />
            </View>
            <View style={[styles.row, styles.percentiles]}>
              <Percentile value={percentile} name="RAW" />
              <Percentile value={scaledPercentile} name="SCALED" />
            </View>
          </View>
        ) : (
          <Paragraph style={styles.text}>
            {isCompared
              ? 'Not enough data for this rep count to see how you\u00a0RevevOv'
              : 'RevevOv works for performances of 1-15 reps'}
          </Paragraph>
        )}
      </View>
      {hasPercentiles && goal && (
        <GoalLine
          people={goal.numberOfPeople}
          goal={`${reps}\u00a0@\u00a0${Number.isInteger(goalWeight) ? goalWeight : goalWeight.toFixed(2)}${goal.weightIncreaseUnits}`}
        />
      )}
    </View>
  );
}

/**
 * The name is nested smaller text on the figure's baseline, parted from it by an explicit space
 * because JSX drops line breaks between elements.
 */
const Percentile = ({ value, name }: { value: number; name: string }) => (
  <View style={[styles.row, { alignItems: 'baseline' }]}>
    <Paragraph maxFontSizeMultiplier={MOST_TEXT_SCALE} style={styles.value}>
      {value}
    </Paragraph>
    <Paragraph maxFontSizeMultiplier={MOST_TEXT_SCALE} style={styles.caption}>
      {' '}
      {name}
    </Paragraph>
  </View>
);

/** The best weight for a count of repetitions; a dash while there is none. */
export const RepMax = ({ reps, weight }: { reps: number; weight?: number }) => (
  <Figure name={`${reps}RM`} value={weight ?? '—'} />
);
