/*
 * Shows a circuit as one card and lets it be ticked off as a whole. The block comes from the
 * parent, while the session's date and a video link are looked up in the store. A tick goes back
 * to the store through updateBlock. useCircuitMenu puts together the menu and hands the card a
 * function that opens it.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { FeatureFlag } from '@/common/FeatureFlag';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { launchActionSheet, type MenuOption } from '@/common/kit/windows/launchActionSheet';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useUserId } from '@/core/user/useUserId';
import { CircuitStats } from '@/history/lastAndMax/CircuitStats';
import { useGoToCircuitHistory } from '@/history/lastAndMax/useGoToHistory';
import { CircuitStandingCard } from '@/leaderboard/standing/CircuitStandingCard';
import { VideoPreview } from '@/library/video/VideoPreview';
import type { LoggingNavigation } from '@/logging/routes';
import { animateNextLayout } from '@/platform/scrolling/animateNextLayout';
import { updateBlock } from '@/training/editing';
import { find } from '@/training/lookup';
import type { TrainingBlock } from '@/training/trainingTransform';
import { BlockInstructions } from './BlockInstructions';
import { CardTitle } from './CardTitle';
import { CompletionButton } from './CompletionButton';
import { NotesBubble } from './NotesBubble';

/** A block that is logged as a whole. */
export function Circuit({ block }: { block: TrainingBlock }) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<LoggingNavigation>();
  const date = useAppSelector(({ training }) => find(training.sessionLookup, block.sessionId)?.dateString);
  const openMenu = useCircuitMenu(block);
  // The first link that isn't empty wins, in the order of the exercises: with none, an empty one
  // and "b", the result is "b". Answering the link instead of the mapped array also matters, since
  // a new array would differ at each store update and cause needless renders.
  const videoURL = useAppSelector(({ training }) =>
    block.exercises.map((id) => find(training.exerciseLookup, id)?.videoURL).find((link) => link),
  );

  // The animation is requested before the dispatch, so that it covers the layout change which the
  // new state brings.
  function toggleCompletion() {
    animateNextLayout();
    dispatch(updateBlock({ id: block.id, completed: !block.completed }));
  }

  // The statistics need both a date and a comboId, so they are left out if the session isn't
  // found. The completion button is only for blocks without a leaderboard; for the others, Block
  // adds a logging button below this card.
  return (
    <View>
      <CardTitle title={block.title} openMenu={openMenu} />
      <BlockInstructions block={block} />
      <View style={styles.row}>
        {videoURL ? (
          <VideoPreview
            videoURL={videoURL}
            onPress={() => navigation.navigate('Instructions', { blockId: block.id })}
          />
        ) : null}
        {date && block.comboId && (
          <CircuitStats
            comboId={block.comboId}
            title={block.title}
            leaderboardType={block.leaderboardType ?? 0}
            date={date}
            athleteId={block.athleteId ?? undefined}
          />
        )}
      </View>
      <CircuitStandingCard block={block} />
      {!block.hasLeaderboard && <CompletionButton isCompleted={block.completed} onPress={toggleCompletion} />}
      <FeatureFlag feature={FEATURES.MOBILE_CIRCUIT_NOTES}>
        <View style={styles.notes}>
          <NotesBubble subject={{ blockId: block.id }} title={block.title} notes={block.notes} />
        </View>
      </FeatureFlag>
    </View>
  );
}

/**
 * Options that don't apply are entered as false and filtered out when the menu opens. The list is
 * rebuilt in each render, so the returned function shows the options of the latest one.
 */
function useCircuitMenu(block: TrainingBlock) {
  const navigation = useNavigation<LoggingNavigation>();
  const userId = useUserId();
  // Hooks can't be called conditionally, so a block without a comboId passes 0 here.
  const goToHistory = useGoToCircuitHistory(block.comboId ?? 0);
  const canAddExercises = useFeatureFlag()(FEATURES.MOBILE_ADD_EXERCISE_V2);
  const { id, exercises, hasHistory, athleteId, sessionId, title } = block;

  // No exercise is passed to the calculator, as a circuit has no single one. The menu of an
  // exercise passes its id.
  function openCalculator() {
    EventTrackingService.track(SEGMENT_EVENTS.CalculatorOpened.key, { savedWorkoutSetId: id, userId });
    navigation.navigate('Calculator');
  }

  const options: (MenuOption | false)[] = [
    // This opens the user's own history: in an athlete's session it would be the coach's.
    hasHistory === true && !athleteId && { name: 'History', action: goToHistory },
    { name: 'Percent Calculator', action: openCalculator },
    exercises.length > 0 && {
      name: 'Circuit Tips',
      // Without an exerciseId, the Instructions screen shows all exercises of the block that have
      // tips or a video.
      action: () => navigation.navigate('Instructions', { blockId: id }),
    },
    canAddExercises && {
      name: 'Add Exercise to End of Session',
      action: () =>
        navigation.navigate('AddExerciseSelectionList', { sessionId, navigateToLoggingView: true }),
    },
  ];
  return () =>
    launchActionSheet(
      title.toUpperCase(),
      options.filter((option) => option !== false),
    );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  notes: { marginTop: 2 * PADDING_INCREMENT },
});
