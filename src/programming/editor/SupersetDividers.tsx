/*
 * Draws the lines between rows of the editor and the buttons on them that join blocks into a
 * superset or split one. Whether a button appears follows from the order of ids in the store: a
 * block looks at the one before it, an exercise at the one after it. A press dispatches the merge
 * or the split, and the store's new order then decides which buttons remain. In a published
 * session the lines stay and the buttons go.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useBusy } from '@/common/useBusy';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useProgramWorkoutContext } from '@/planning/ProgramWorkoutContext';
import type { TemplateState } from '@/planning/template';
import { mergeBlocks, splitBlock } from '@/planning/writing/changeBlocks';
import { TouchArea } from '@/platform/touch/TouchArea';
import { isCircuit } from './editSessionItems';

/** The block before this one, if the two can become a superset: only exercises can. */
function previousToLink({ workoutLookup, workoutSetLookup }: TemplateState, workoutSetId: number) {
  // In a workout with blocks [4, 9, 12], block 9 finds 4. The first block reads index -1 and an
  // unknown one -2; both give undefined, so neither has a previous block. If this block is
  // missing, the list is empty and the test ends at previous, before isCircuit could read a
  // missing block.
  const block = workoutSetLookup[workoutSetId];
  const blockIds = workoutLookup[block?.workoutId ?? 0]?.workoutSets ?? [];
  const previous = workoutSetLookup[blockIds[blockIds.indexOf(workoutSetId) - 1]];
  return previous && !isCircuit(previous) && !isCircuit(block) ? previous.id : undefined;
}

export function useWorkoutSetLinking(workoutSetId: number) {
  const dispatch = useAppDispatch();
  const { isBusy, run } = useBusy();
  // Selecting just the id keeps the component from redrawing when other parts of the neighbouring
  // block change.
  const previousId = useAppSelector(({ template }) => previousToLink(template, workoutSetId));
  const workoutId = useAppSelector(({ template }) => template.workoutSetLookup[workoutSetId]?.workoutId);
  return {
    canBeLinkedToPreviousExercise: previousId !== undefined,
    // The earlier block is passed first, then this one. Without a previous block, nothing is
    // dispatched.
    linkToPreviousWorkoutSet: () =>
      run(async () => previousId && dispatch(mergeBlocks(workoutId, previousId, workoutSetId))),
    isLinking: isBusy,
  };
}

/** The exercise after this one in its superset. */
function nextInBlock({ workoutSetLookup, workoutSetExerciseLookup }: TemplateState, exerciseId: number) {
  const exercise = workoutSetExerciseLookup[exerciseId];
  const exerciseIds = workoutSetLookup[exercise?.workoutSetId ?? 0]?.workoutSetExercises ?? [];
  const place = exerciseIds.indexOf(exerciseId);
  // In [21, 22, 23], exercise 22 gives 23, and 23 gives undefined as the last. The test for -1
  // matters: without it an unknown exercise would read index 0 and appear to be linked to the
  // first one.
  return place === -1 ? undefined : exerciseIds[place + 1];
}

export function useWorkoutSetExerciseLinking(workoutSetExerciseId: number) {
  const dispatch = useAppDispatch();
  const { isBusy, run } = useBusy();
  const nextId = useAppSelector(({ template }) => nextInBlock(template, workoutSetExerciseId));
  // Goes from the exercise to its block and from there to the workout, which the split needs along
  // with the exercise.
  const workoutId = useAppSelector(({ template: { workoutSetLookup, workoutSetExerciseLookup } }) => {
    const blockId = workoutSetExerciseLookup[workoutSetExerciseId]?.workoutSetId;
    return workoutSetLookup[blockId]?.workoutId;
  });
  return {
    isLinkedToNextExercise: nextId !== undefined,
    // The split is given the exercise below the divider, the first one of the second part, not the
    // one that the divider follows.
    unlinkExercises: () => run(async () => nextId && dispatch(splitBlock(workoutId, nextId))),
    isUnlinking: isBusy,
  };
}

/**
 * Joins the names of a block's exercises, such as "Squat, Row", for the label of the join button.
 * The result is a string, so selectors compare it by value and need no deep comparison.
 */
const titlesOf = ({ workoutSetLookup, workoutSetExerciseLookup }: TemplateState, workoutSetId: number) =>
  (workoutSetLookup[workoutSetId]?.workoutSetExercises ?? [])
    .map((id) => workoutSetExerciseLookup[id]?.title.trim())
    .join(', ');

/** Above a block. */
export function BlockDivider({ workoutSetId }: { workoutSetId: number }) {
  // The thick bar is drawn above every block; only the button on it depends on the neighbour.
  const { canBeLinkedToPreviousExercise, linkToPreviousWorkoutSet, isLinking } =
    useWorkoutSetLinking(workoutSetId);
  const titles = useAppSelector(({ template }) => titlesOf(template, workoutSetId));
  return (
    <View style={styles.divider}>
      <View style={[styles.bar, styles.thick]} />
      {canBeLinkedToPreviousExercise && (
        <SupersetButton
          isLinking
          name={`Join into a superset with ${titles}`}
          onPress={linkToPreviousWorkoutSet}
          isLoading={isLinking}
        />
      )}
    </View>
  );
}

/** Between two exercises of a superset. */
export function SupersetDivider({ workoutSetExerciseId }: { workoutSetExerciseId: number }) {
  const title = useAppSelector(({ template }) =>
    template.workoutSetExerciseLookup[workoutSetExerciseId]?.title.trim(),
  );
  const { isLinkedToNextExercise, unlinkExercises, isUnlinking } =
    useWorkoutSetExerciseLinking(workoutSetExerciseId);
  // Comes after the hooks, because React needs them to run in the same order on every render. The
  // last exercise of a block, and a lone one, end here.
  if (!isLinkedToNextExercise) return null;
  return (
    <View style={styles.divider}>
      <View style={styles.bar} />
      <SupersetButton
        name={`Split the superset after ${title}`}
        onPress={unlinkExercises}
        isLoading={isUnlinking}
      />
    </View>
  );
}

type SupersetButtonProps = {
  /** The button joins two blocks; otherwise it splits a superset. */
  isLinking?: boolean;
  /**
   * Read out by screen readers. The visible text is the same on every button of a kind, so this
   * has to say which exercises it concerns.
   */
  name: string;
  onPress: () => void;
  /**
   * While true, the button shows a spinner and can't be pressed, so a second press can't repeat
   * the change.
   */
  isLoading: boolean;
};

function SupersetButton({ isLinking = false, name, onPress, isLoading }: SupersetButtonProps) {
  // Checked here once for both kinds of divider, so neither can change the blocks of a published
  // session. A library template has no program workout and keeps its buttons.
  if (useProgramWorkoutContext()?.published) return null;
  // Follows the background: white on the filled join button, blue on the white split button. The
  // spinner uses it too.
  const color = isLinking ? COLORS.WHITE : COLORS.BLUE;
  return (
    <TouchArea
      reach={6}
      aria-label={name}
      aria-busy={isLoading}
      disabled={isLoading}
      onPress={onPress}
      style={[styles.button, isLinking && styles.joins]}
    >
      {isLoading ? (
        <ActivityIndicator size="small" color={color} />
      ) : (
        <Paragraph allowFontScaling={false} style={[styles.text, { color }]}>
          {isLinking ? '+ Superset' : '- Superset'}
        </Paragraph>
      )}
    </TouchArea>
  );
}

/**
 * The bar is positioned absolutely, so it takes no room and the centred button lies on top of it.
 * The divider keeps its height of 32 with or without a button, and rows don't jump when one
 * appears.
 */
const styles = StyleSheet.create({
  divider: { ...Layout.columnJustifyCenter, height: 32, marginVertical: PADDING_INCREMENT },
  bar: {
    position: 'absolute',
    right: 0,
    left: 0,
    height: 2,
    backgroundColor: COLORS.BACKGROUND_GRAY,
  },
  thick: { height: 12 },
  button: {
    ...Layout.columnJustifyCenter,
    width: 110,
    height: 32,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 4,
    borderColor: COLORS.BLUE,
    backgroundColor: COLORS.WHITE,
  },
  joins: { backgroundColor: COLORS.BLUE },
  text: { fontSize: 16, fontWeight: 'bold' },
});
