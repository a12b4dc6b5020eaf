/*
 * Shows one block in a sliding window where its title, instructions, values and leaderboard can be
 * changed. `EditWorkoutSet` follows the block in the store, and `Editor` lays it out as a circuit
 * if it is plain text, or else exercise by exercise. The editor brings its own `KeyboardProvider`,
 * so the open value is shared by what is inside this window. Through `ScrollContext` the content
 * can scroll the list, which keeps a touched value clear of the keypad.
 */
import { type ComponentRef, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { useKeypadSize } from '@/common/kit/keypad/keyboardStyles';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { H2 } from '@/common/kit/text/H2';
import { blockLetter } from '@/common/text';
import { useAppSelector } from '@/core/hooks';
import type { WorkoutSetRecord } from '@/planning/template';
import { isMotionReduced } from '@/platform/device/motion';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import { WorkoutSetExerciseVideoPreview } from '@/programming/editor/WorkoutSetExerciseVideoPreview';
import { EditableWorkoutSetTitle } from '@/programming/fields/EditableWorkoutSetTitle';
import {
  EditableCircuitInstructions,
  EditableExerciseInstructions,
} from '@/programming/fields/InstructionsField';
import { KeyboardLocation } from '@/programming/keypad/KeyboardLocation';
import { KeyboardProvider, KeyboardSpacer } from '@/programming/keypad/KeyboardProvider';
import {
  EditLeaderboardButton,
  LeaderboardToggleButton,
} from '@/programming/leaderboard/LeaderboardToggleButton';
import { ScrollContext } from '@/programming/sets/ScrollContext';
import { useRowScrolling } from '@/programming/sets/useRowScrolling';
import { WorkoutSetExerciseTable } from '@/programming/sets/WorkoutSetExerciseTable';

type EditWorkoutSetProps = {
  workoutSetId: number;
  workoutSetIndex: number;
  isOpen: boolean;
  closeModal: () => void;
};

/** The distance that is kept between the touched value and the keypad. */
const ROOM_ABOVE_KEYPAD = 50;

/** All that a block asks for, to be changed. */
export function EditWorkoutSet({ workoutSetId, workoutSetIndex, isOpen, closeModal }: EditWorkoutSetProps) {
  // Somebody else may delete the block meanwhile.
  const block = useAppSelector(({ template }) => template.workoutSetLookup[workoutSetId]);
  // If the block goes away, the window closes although `isOpen` is still true in the card that
  // opened it.
  return (
    <SlidingModal
      visible={isOpen && Boolean(block)}
      aria-label="Edit Prescription"
      onRequestClose={closeModal}
    >
      {block && <Editor block={block} workoutSetIndex={workoutSetIndex} closeModal={closeModal} />}
    </SlidingModal>
  );
}

type EditorProps = { block: WorkoutSetRecord; workoutSetIndex: number; closeModal: () => void };

function Editor({ block, workoutSetIndex, closeModal }: EditorProps) {
  const content = useRef<ComponentRef<typeof ScrollView>>(null);
  // These scrolls jump without animation, unlike the ones of `scrollToPosition`.
  const { scrollBy, offset, height, scrollViewProps } = useRowScrolling((y) =>
    content.current?.scrollTo({ y, animated: false }),
  );
  const keypad = useKeypadSize();

  // Brings a touched place to `ROOM_ABOVE_KEYPAD` above the keypad's upper edge, whether it lies
  // below or above that line now.
  function scrollToPosition(pageY: number) {
    // With a height of 700 and a keypad of 300, a touch at 600 gives 600 - 400 + 50 = 250, and the
    // list scrolls on by 250. A touch at 200 gives -150: from an offset of 100 that would be -50,
    // which is raised to 0 below.
    const distance = pageY - (height.current - keypad.height) + ROOM_ABOVE_KEYPAD;
    // The delay gives `KeyboardSpacer` time to take on the keypad's height. Before that, the list
    // may be too short for its last rows to rise so far. The offset is read when the time is up,
    // so scrolling in between is counted.
    setTimeout(
      () =>
        content.current?.scrollTo({
          y: Math.max(0, offset.current + distance),
          animated: !isMotionReduced(),
        }),
      50,
    );
  }
  // `KeyboardLocation` stands outside the list, so the keypad does not scroll with it. It must
  // stay inside the provider: outside, it would read another context value and not see the value
  // opened here.
  return (
    <KeyboardProvider>
      <ScrollContext value={{ scrollToPosition, scrollBy }}>
        <View style={styles.backdrop}>
          <View style={styles.card}>
            <View style={styles.top}>
              <H2 style={styles.capitals}>Edit Prescription</H2>
              {!block.isPlainText && <LeaderboardToggleButton workoutSetId={block.id} />}
            </View>
            <ScrollView
              {...scrollViewProps}
              ref={content}
              automaticallyAdjustKeyboardInsets
              keyboardShouldPersistTaps="handled"
            >
              <View style={styles.title}>
                <H2 style={styles.letter}>{`${blockLetter(workoutSetIndex)}.`}</H2>
                <EditableWorkoutSetTitle workoutSetId={block.id} />
              </View>
              {block.isPlainText ? (
                <Circuit block={block} />
              ) : (
                block.workoutSetExercises.map((id) => <Exercise key={id} workoutSetExerciseId={id} />)
              )}
              <KeyboardSpacer />
            </ScrollView>
            <PrimaryButton text="Done" onPress={closeModal} />
          </View>
        </View>
        <KeyboardLocation />
      </ScrollContext>
    </KeyboardProvider>
  );
}

/**
 * The exercises of a circuit appear only as videos, above instructions that they share. The
 * leaderboard's button comes last here, and `Editor` leaves out the one at the top for such a
 * block, so there are never two.
 */
const Circuit = ({ block }: { block: WorkoutSetRecord }) => (
  <View style={styles.content}>
    <H2 style={styles.capitals}>{block.circuitTitle ?? ''}</H2>
    <View style={styles.videos}>
      {block.workoutSetExercises.map((id) => (
        <Video key={id} workoutSetExerciseId={id} />
      ))}
    </View>
    <EditableCircuitInstructions workoutSetId={block.id} />
    <EditLeaderboardButton workoutSetId={block.id} />
  </View>
);

/**
 * Takes only an id, because `Circuit` has no records of its exercises at hand. Without a record it
 * draws nothing.
 */
function Video({ workoutSetExerciseId }: { workoutSetExerciseId: number }) {
  const exercise = useAppSelector(({ template }) => template.workoutSetExerciseLookup[workoutSetExerciseId]);
  return exercise && <WorkoutSetExerciseVideoPreview title={exercise.title} videoUrl={exercise.videoUrl} />;
}

function Exercise({ workoutSetExerciseId }: { workoutSetExerciseId: number }) {
  const exercise = useAppSelector(({ template }) => template.workoutSetExerciseLookup[workoutSetExerciseId]);
  // An exercise without a record is left out, and the others of the block stay.
  if (!exercise) return null;
  return (
    <View style={styles.content}>
      <H2 style={styles.capitals}>{exercise.title}</H2>
      <Video workoutSetExerciseId={workoutSetExerciseId} />
      <EditableExerciseInstructions workoutSetExerciseId={workoutSetExerciseId} />
      <WorkoutSetExerciseTable workoutSetExerciseId={workoutSetExerciseId} />
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    paddingHorizontal: PADDING_INCREMENT,
    paddingVertical: 4 * PADDING_INCREMENT,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  card: { flex: 1, padding: 2 * PADDING_INCREMENT, borderRadius: 8, backgroundColor: COLORS.WHITE },
  top: { ...Layout.rowRowSpaceBetween, flexWrap: 'wrap', marginBottom: PADDING_INCREMENT },
  capitals: { textTransform: 'uppercase' },
  title: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT },
  letter: { color: QUIET_TEXT_COLOR },
  videos: { flexDirection: 'row', flexWrap: 'wrap', gap: PADDING_INCREMENT },
  content: { gap: PADDING_INCREMENT, marginTop: 2 * PADDING_INCREMENT },
});
