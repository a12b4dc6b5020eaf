/*
 * Draws the card beneath a circuit that sets the current user's best result beside those of other
 * people. The answer to the support query passes through useHasCard, which fixes on the first
 * render whether there is a card, and only with a card does the standing query run. Its data then
 * fills CircuitStanding, while a user who isn't validated gets VerifyProfile and one without a
 * result gets an invitation to log.
 */
import { useNavigation } from '@react-navigation/native';
import { skipToken } from '@reduxjs/toolkit/query';
import { View } from 'react-native';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import {
  type CircuitStandingReply,
  useCircuitStandingQuery,
  useIsCircuitSupportedQuery,
} from '@/leaderboard/api';
import type { TrainingBlock } from '@/training/trainingTransform';
import { CardFrame } from './CardFrame';
import { Figure } from './Figure';
import { GoalLine } from './GoalLine';
import { standingStyles as styles } from './standingStyles';
import { useHasCard } from './useHasCard';
import { VerifyProfile } from './VerifyProfile';

const NO_FILTERS = {};

/** Under a circuit that others do as well: one's best result, and how it stands. */
export function CircuitStandingCard({ block }: { block: TrainingBlock }) {
  const navigation = useNavigation();
  const user = useCurrentUser();
  // A block that carries an athleteId counts as having no circuit here, and so does one whose
  // comboId is null. Both skip the support query, its data stays undefined, and no card is drawn.
  const circuitId = block.athleteId ? undefined : (block.comboId ?? undefined);
  const support = useIsCircuitSupportedQuery(circuitId ?? skipToken);
  // The answer has to be in the cache when this first renders, since useHasCard keeps its first
  // value. One that arrives later does not bring up the card.
  const hasCard = useHasCard(support.currentData?.isSupportedCircuit);
  const load = useCircuitStandingQuery(
    hasCard && circuitId && user.id ? { circuitId, userId: user.id, selection: NO_FILTERS } : skipToken,
  );
  const { currentData: standing } = load;
  // Stands below the hooks, so that they run in the same order whether or not there is a card.
  if (!hasCard) return null;

  function openBoard() {
    const filtersUsed = standing?.filters;
    EventTrackingService.track(SEGMENT_EVENTS['Altivo-Circuit-Leaderboard-Opened'].key, {
      circuitIdOpened: circuitId,
      filtersUsed,
    });
    if (circuitId) navigation.navigate('RevevovCircuitLeaderboard', { circuitId, filtersUsed });
  }

  return (
    <CardFrame
      label={`Leaderboard of ${block.title}`}
      load={{ ...load, isMissing: !standing }}
      onPress={user.profile_validated ? openBoard : undefined}
    >
      {!user.profile_validated ? (
        <VerifyProfile />
      ) : standing?.formattedValue ? (
        <CircuitStanding standing={standing} />
      ) : (
        <View style={styles.row}>
          <Avatar url={user.profileThumb} diameter={40} />
          <Paragraph style={[styles.text, { marginLeft: 12 }]}>
            Log this circuit to see how you RevevOv!
          </Paragraph>
        </View>
      )}
    </CardFrame>
  );
}

/**
 * An empty result becomes a dash. Without a percentile the sentence about missing data takes its
 * place, and the goal is left out even if one came.
 */
export function CircuitStanding({ standing }: { standing: CircuitStandingReply }) {
  const { formattedValue, percentile, goal } = standing;
  return (
    <View>
      <View style={styles.row}>
        <Figure name="PR" value={formattedValue || '\u00a0—'} />
        <View style={styles.divider} />
        {percentile ? (
          <Figure name="PERCENTILE" value={percentile} />
        ) : (
          <Paragraph style={styles.text}>{'Not enough data to see how you\u00a0RevevOv'}</Paragraph>
        )}
      </View>
      {percentile && goal ? <GoalLine people={goal.numberOfPeople} goal={goal.formattedValue} /> : null}
    </View>
  );
}
