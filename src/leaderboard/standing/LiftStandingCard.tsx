/*
 * Draws the card beneath a lift, from the exercise's next planned set to the record that is
 * compared. getNextReps gives the repetitions, the loaded records are searched for the same count,
 * and a match goes to LiftStanding with its own filters and weight. Without a match the card says
 * what to enter or log, and without a validated profile it shows VerifyProfile and can't be
 * pressed to open the board.
 */
import { useNavigation } from '@react-navigation/native';
import { skipToken } from '@reduxjs/toolkit/query';
import { View } from 'react-native';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { isLift } from '@/common/parameterTypes';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { useIsLiftSupportedQuery, useLiftRecordsQuery } from '@/leaderboard/api';
import type { TrainingExercise } from '@/training/trainingTransform';
import { CardFrame } from './CardFrame';
import { LiftStanding, MOST_COMPARED_REPS, RepMax } from './LiftStanding';
import { getNextReps } from './nextReps';
import { standingStyles as styles } from './standingStyles';
import { useHasCard } from './useHasCard';
import { VerifyProfile } from './VerifyProfile';

/** Under a lift that others do as well: how one's best at the next set's repetitions stands. */
export function LiftStandingCard({ exercise }: { exercise: TrainingExercise }) {
  const navigation = useNavigation();
  const user = useCurrentUser();
  const { exerciseId, athleteId, param_1_type, param_2_type } = exercise;
  // 0 stands for no user and skips the records query.
  const userId = athleteId ?? user.id ?? 0;
  const isOfInterest = isLift(param_1_type, param_2_type);
  const recordLoad = useLiftRecordsQuery(isOfInterest && userId ? { exerciseId, userId } : skipToken);
  const { currentData: records } = recordLoad;
  // Asked only for an exercise without an athleteId; with one, the support stays unknown and there
  // is no card.
  const support = useIsLiftSupportedQuery(isOfInterest && !athleteId ? exerciseId : skipToken);
  const hasCard = useHasCard(support.currentData?.isSupportedExercise);

  if (!hasCard) return null;

  const next = getNextReps(exercise);
  // Records are kept by number, so "MAX" is treated like an empty plan: null matches none of them,
  // and the card falls back to the avatar.
  const reps = next === 'MAX' ? null : next;
  const record = records?.find((candidate) => candidate.reps === reps);
  const isValidated = Boolean(user.profile_validated);

  function openBoard() {
    EventTrackingService.track(SEGMENT_EVENTS['Altivo-Lift-Leaderboard-Opened'].key, {
      exerciseIdOpened: exerciseId,
      filtersUsed: record?.filters,
    });
    // Opens the board at the record's repetitions, else at the planned ones, else with none set.
    navigation.navigate('RevevovLiftLeaderboard', {
      exerciseId,
      filtersUsed: record?.filters,
      reps: record?.reps ?? reps ?? undefined,
    });
  }

  // Without a record the text depends on the repetitions: none planned but records present asks
  // for reps, 20 names the range of 1-15, 5 asks to log that count, and neither reps nor records
  // asks simply to log.
  return (
    <CardFrame
      label={`Leaderboard of ${exercise.title}`}
      load={{ ...recordLoad, isMissing: !records }}
      onPress={isValidated ? openBoard : undefined}
    >
      {!isValidated ? (
        <VerifyProfile />
      ) : record ? (
        <LiftStanding
          exerciseId={exerciseId}
          userId={userId}
          selection={record.filters}
          reps={record.reps}
          weight={record.weight}
        />
      ) : (
        <View style={styles.row}>
          {reps ? <RepMax reps={reps} /> : <Avatar url={user.profileThumb} diameter={40} />}
          <Paragraph maxFontSizeMultiplier={1.5} style={[styles.text, { marginLeft: 12 }]}>
            {!reps && records?.length
              ? 'Enter reps below to see how you RevevOv'
              : reps && reps > MOST_COMPARED_REPS
                ? 'RevevOv works for performances of 1-15 reps'
                : reps
                  ? 'Log this rep count to see how you RevevOv!'
                  : 'Log to see how you RevevOv!'}
          </Paragraph>
        </View>
      )}
    </CardFrame>
  );
}
