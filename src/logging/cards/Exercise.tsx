/*
 * Shows one exercise of a block with its statistics, sets and notes. Exercise looks it up by id
 * and hands it to Card, which adds the date and the right to edit from its session.
 * useExerciseMenu supplies the menu and tells whether a removal is running, which the title row
 * shows as busy. Changes go out through dispatched actions or other screens, and the card follows
 * the store.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useRemoval } from '@/calendar/session/useRemoval';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles, QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { LinkedText } from '@/common/kit/text/LinkedText';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { launchActionSheet, type MenuOption } from '@/common/kit/windows/launchActionSheet';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useUserId } from '@/core/user/useUserId';
import { ExerciseStats } from '@/history/lastAndMax/ExerciseStats';
import { useGoToExerciseHistory } from '@/history/lastAndMax/useGoToHistory';
import { LiftStandingCard } from '@/leaderboard/standing/LiftStandingCard';
import { VideoPreview } from '@/library/video/VideoPreview';
import { useSetRecords } from '@/logging/records/useSetRecords';
import type { LoggingNavigation } from '@/logging/routes';
import { ExerciseTable } from '@/logging/sets/ExerciseTable';
import { toggleCompleteTable } from '@/logging/sets/logSets';
import { animateNextLayout } from '@/platform/scrolling/animateNextLayout';
import { find } from '@/training/lookup';
import { isOnOwnCalendar } from '@/training/saving';
import type { TrainingExercise } from '@/training/trainingTransform';
import { useExercise } from '@/training/useExercise';
import { CardTitle } from './CardTitle';
import { CompletionButton } from './CompletionButton';
import { NotesBubble } from './NotesBubble';
import { writeNotes } from './writeNotes';

/**
 * Counted in characters: an instruction of 90 is still shown at size 16, one of 91 at size 14.
 */
const LONGEST_LARGE_TEXT = 90;

/**
 * The check for a missing exercise sits in this wrapper because Card calls hooks that need one,
 * and hooks can't follow an early return.
 */
export function Exercise({ exerciseId }: { exerciseId: number }) {
  const exercise = useExercise(exerciseId);
  return exercise ? <Card exercise={exercise} /> : null;
}

function Card({ exercise }: { exercise: TrainingExercise }) {
  const dispatch = useAppDispatch();
  // Depends on the session and the user, not on the exercise. It is passed on to the table of
  // sets.
  const canEdit = useAppSelector(({ training, user }) =>
    isOnOwnCalendar(find(training.sessionLookup, exercise.sessionId), user),
  );
  const date = useAppSelector(({ training }) => find(training.sessionLookup, exercise.sessionId)?.dateString);
  const { openMenu, isDeleting } = useExerciseMenu(exercise);
  const navigation = useNavigation<LoggingNavigation>();
  const records = useSetRecords(exercise);
  const { id, blockId, completed, instanceSetCount, instruction, notes, title, videoURL } = exercise;

  // As with a circuit, the animation has to be requested before the state changes.
  function toggleCompletion() {
    animateNextLayout();
    dispatch(toggleCompleteTable(id));
  }

  // A swap keeps the exercise's id but changes its exerciseId. With exerciseId as its key,
  // LiftStandingCard is mounted afresh and carries no state over from the old exercise. An
  // exercise with an instanceSetCount of 0 has no table to fill in, so it gets the completion
  // button instead.
  return (
    <View>
      <CardTitle title={title} openMenu={openMenu} isBusy={isDeleting}>
        <SwappedTitle exercise={exercise} />
      </CardTitle>
      <LiftStandingCard key={exercise.exerciseId} exercise={exercise} />
      <View style={styles.row}>
        {videoURL ? (
          <VideoPreview
            videoURL={videoURL}
            onPress={() => navigation.navigate('Instructions', { blockId, exerciseId: id })}
          />
        ) : null}
        {date && (
          <ExerciseStats
            exerciseId={exercise.exerciseId}
            exerciseTitle={title}
            date={date}
            athleteId={exercise.athleteId ?? undefined}
          />
        )}
      </View>
      {instruction ? (
        <LinkedText
          text={instruction}
          style={{ marginVertical: 9, fontSize: instruction.length > LONGEST_LARGE_TEXT ? 14 : 16 }}
        />
      ) : null}
      {instanceSetCount > 0 ? (
        <ExerciseTable exerciseId={id} canEdit={canEdit} records={records} />
      ) : (
        <View style={styles.completion}>
          <CompletionButton isCompleted={completed} onPress={toggleCompletion} />
        </View>
      )}
      <NotesBubble subject={{ exerciseId: id }} title={title} notes={notes} />
    </View>
  );
}

/** What the coach had planned in place of this exercise. */
function SwappedTitle({ exercise }: { exercise: TrainingExercise }) {
  // With a prescribed id of 5 and a current one of 9, the planned title appears struck through.
  // Once the exercise is back at 5, or if nothing was prescribed, there is nothing to show. The
  // label says "Instead of" because a screen reader doesn't convey the line through the text.
  const { exerciseId, prescribedExerciseId, prescribedTitle = '' } = exercise;
  if (!prescribedExerciseId || prescribedExerciseId === exerciseId) return null;
  return (
    <Paragraph role="img" aria-label={`Instead of ${prescribedTitle.trim()}`} style={styles.swapped}>
      {`(${prescribedTitle.trim()})`}
    </Paragraph>
  );
}

function useExerciseMenu(exercise: TrainingExercise) {
  const navigation = useNavigation<LoggingNavigation>();
  const dispatch = useAppDispatch();
  const userId = useUserId();
  // The athlete's id goes along, so History can be offered in an athlete's session too, unlike in
  // the menu of a circuit.
  const goToHistory = useGoToExerciseHistory(exercise.exerciseId, exercise.athleteId ?? undefined);
  const { id, blockId, hasTips, sessionId, title, workoutSetExerciseId } = exercise;
  const { isRemoving, askFirst } = useRemoval({ exercise });

  function openCalculator() {
    // The event takes the id of the block, not that of the exercise, under savedWorkoutSetId. The
    // circuit menu also sends its block's id there, so the two stay comparable.
    EventTrackingService.track(SEGMENT_EVENTS.CalculatorOpened.key, { savedWorkoutSetId: blockId, userId });
    navigation.navigate('Calculator', { exerciseId: id });
  }

  // False entries mark options that don't apply and are dropped when the menu opens. Delete is
  // offered only for an exercise without a workoutSetExerciseId, and it starts with a question
  // instead of removing at once.
  const options: (MenuOption | false)[] = [
    { name: 'Add Comment', action: () => dispatch(writeNotes({ exerciseId: id })) },
    { name: 'Swap', action: () => navigation.navigate('SwapExerciseSelectionList', { exerciseId: id }) },
    { name: 'History', action: goToHistory },
    { name: 'Percent Calculator', action: openCalculator },
    hasTips && {
      name: 'Tips',
      // The exerciseId narrows the Instructions screen to this exercise; blockId alone would show
      // the whole block.
      action: () => navigation.navigate('Instructions', { blockId, exerciseId: id }),
    },
    {
      name: 'Add Exercise to End of Session',
      action: () =>
        navigation.navigate('AddExerciseSelectionList', { sessionId, navigateToLoggingView: true }),
    },
    !workoutSetExerciseId && { name: 'Delete', action: askFirst, isDestructive: true },
  ];
  // The busy flag is returned next to the opener because the removal is started from the menu but
  // shown in the title row of the card.
  return {
    isDeleting: isRemoving,
    openMenu: () =>
      launchActionSheet(
        title.trim().toUpperCase(),
        options.filter((option) => option !== false),
      ),
  };
}

const styles = StyleSheet.create({
  swapped: {
    fontFamily: FontStyles.boldFont,
    fontSize: 20,
    textTransform: 'uppercase',
    textDecorationLine: 'line-through',
    color: QUIET_TEXT_COLOR,
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  completion: { paddingBottom: 10, backgroundColor: COLORS.WHITE },
});
