/*
 * Draws the session editor as one flat list in which blocks and their exercises are separate rows.
 * The store yields the rows, and this component keeps which cards are open and passes each row its
 * share of that state. Scrolling is shared through a context, so that fields deep inside a card
 * can ask the list to make room for the keypad. The same list serves a library template and a
 * calendar session; only the header and the footer differ, depending on whether a program workout
 * is in context.
 */
import { type ComponentRef, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useKeypadSize } from '@/common/kit/keypad/keyboardStyles';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { useIsCoach } from '@/core/user/useIsCoach';
import { useProgramWorkoutContext, WorkoutContext } from '@/planning/ProgramWorkoutContext';
import { isMotionReduced } from '@/platform/device/motion';
import { animateNextLayout } from '@/platform/scrolling/animateNextLayout';
import { KeyboardRoom } from '@/platform/text/KeyboardRoom';
import { EditableWorkoutSetTitle } from '@/programming/fields/EditableWorkoutSetTitle';
import { EditableInstructions } from '@/programming/fields/InstructionsField';
import { KeyboardLocation } from '@/programming/keypad/KeyboardLocation';
import {
  AboveKeyboard,
  BelowKeyboard,
  KeyboardProvider,
  KeyboardSpacer,
} from '@/programming/keypad/KeyboardProvider';
import { LeaderboardToggleButton } from '@/programming/leaderboard/LeaderboardToggleButton';
import { ScrollContext } from '@/programming/sets/ScrollContext';
import { useRowScrolling } from '@/programming/sets/useRowScrolling';
import { AddExerciseAndCircuitButtons } from './AddExerciseAndCircuitButtons';
import type { CardState } from './CollapsibleCard';
import { CollapsibleCircuit } from './CollapsibleCircuit';
import { CollapsibleExercise } from './CollapsibleExercise';
import { EditProgramWorkoutFooter } from './EditProgramWorkoutFooter';
import { EditProgramWorkoutHeader } from './EditProgramWorkoutHeader';
import { EditTemplateHeader } from './EditTemplateHeader';
import { type EditSessionItem, useEditSessionFlattenWorkoutItems } from './editSessionItems';
import { BlockDivider, SupersetDivider } from './SupersetDividers';

/** The distance that is kept between the touched value and the keypad. */
const ROOM_ABOVE_KEYPAD = 70;

/** Writes a session: what a library template holds, or one on a calendar, which `ProgramWorkoutContext` names. */
export function EditSessionTemplate({ workoutId }: { workoutId: number }) {
  // Undefined for a library template. That gives the template header and no footer; a calendar
  // session gets its own header and a footer.
  const programWorkout = useProgramWorkoutContext();
  // One row for each block, followed by its exercises unless the block is a circuit. A superset of
  // two exercises followed by a circuit gives four rows: A, A1, A2 and B.
  const items = useEditSessionFlattenWorkoutItems(workoutId);
  // Keys of the open cards. They are kept here and not in the cards because the list unmounts rows
  // far out of sight, which would lose their state. The list also gets them as extraData, so that
  // opening a card redraws rows although the items stay the same.
  const [openCards, setOpenCards] = useState<readonly string[]>([]);
  const list = useRef<ComponentRef<typeof FlatList<EditSessionItem>>>(null);
  // The hook gets a plain jump without animation as its way to scroll. Its scrollViewProps have to
  // be spread on the list, and its offset is the base for the sums in scrollToPosition.
  const { scrollBy, offset, scrollViewProps } = useRowScrolling((y) =>
    list.current?.scrollToOffset({ offset: y, animated: false }),
  );
  // A ref, since the height is read only when a scroll is asked for and a new measurement needs no
  // redraw. It is 0 until the first layout.
  const height = useRef(0);
  const keypad = useKeypadSize();

  // Brings a touched value to a line just above the keypad. With a height of 800 and a keypad of
  // 300, that line is at 430. A touch at 600 is 170 too low, so an offset of 100 becomes 270. A
  // touch at 200 gives -230, and the offset stops at 0 instead of going below it.
  function scrollToPosition(pageY: number) {
    const distance = pageY - (height.current - keypad.height - ROOM_ABOVE_KEYPAD);
    // Scrolls a moment later, when the keypad is there.
    setTimeout(
      () =>
        list.current?.scrollToOffset({
          offset: Math.max(0, offset.current + distance),
          animated: !isMotionReduced(),
        }),
      50,
    );
  }

  // Gives a row its open state and the means to change it. The row's key, not its place in the
  // list, identifies the card, so a card stays open when blocks are added or reordered around it.
  function cardState(item: EditSessionItem): CardState {
    const key = keyOf(item);
    const isOpen = openCards.includes(key);
    return {
      isOpen,
      setIsOpen(willBeOpen) {
        // Has to come before the state change, because it applies to the layout which that change
        // brings about.
        animateNextLayout();
        // The key is filtered out first and then added again if the card opens, so it can't be in
        // the list twice. Closing "block 3" in ["block 3", "exercise 7"] leaves ["exercise 7"].
        // The updater form builds on the latest state even when two cards change at once.
        setOpenCards((open) => [...open.filter((other) => other !== key), ...(willBeOpen ? [key] : [])]);
        // Only opening scrolls, to put the card at the top of the list. The delay lets the opened
        // card be laid out first. The list finds the item by identity, which works because the
        // selector returns the same objects until the rows really differ.
        if (willBeOpen)
          setTimeout(
            () => list.current?.scrollToItem({ item, viewPosition: 0, animated: !isMotionReduced() }),
            100,
          );
      },
    };
  }

  return (
    <WorkoutContext value={workoutId}>
      <KeyboardProvider>
        <ScrollContext value={{ scrollToPosition, scrollBy }}>
          <SafeAreaView
            onLayout={({ nativeEvent }) => {
              // Measured on the whole screen area, not on the list, whose own height may change
              // with what is shown around it.
              height.current = nativeEvent.layout.height;
            }}
            style={styles.screen}
          >
            <KeyboardRoom>
              <AboveKeyboard>
                {programWorkout ? (
                  <EditProgramWorkoutHeader programWorkout={programWorkout} />
                ) : (
                  <EditTemplateHeader workoutId={workoutId} canReorder={items.length > 1} />
                )}
              </AboveKeyboard>
              <FlatList
                {...scrollViewProps}
                ref={list}
                data={items}
                keyExtractor={keyOf}
                extraData={openCards}
                renderItem={({ item }) =>
                  item.isBlock ? (
                    <BlockRow item={item} {...cardState(item)} />
                  ) : (
                    <ExerciseRow item={item} {...cardState(item)} />
                  )
                }
                ListHeaderComponent={
                  <View style={styles.instructions}>
                    <EditableInstructions />
                  </View>
                }
                ListFooterComponent={
                  <>
                    <AddExerciseAndCircuitButtons />
                    <KeyboardSpacer />
                  </>
                }
                // The list can't scroll to a row that it has not drawn yet. That is no loss: the row was tapped, so it is in
                // sight.
                onScrollToIndexFailed={() => {}}
                // Rows take long to draw: one at a time, so that the list keeps moving.
                maxToRenderPerBatch={1}
                windowSize={5}
                showsVerticalScrollIndicator={false}
                automaticallyAdjustKeyboardInsets
                keyboardShouldPersistTaps="handled"
                style={styles.list}
              />
              {programWorkout && (
                <BelowKeyboard>
                  <EditProgramWorkoutFooter programWorkout={programWorkout} />
                </BelowKeyboard>
              )}
            </KeyboardRoom>
            <KeyboardLocation />
          </SafeAreaView>
        </ScrollContext>
      </KeyboardProvider>
    </WorkoutContext>
  );
}

/**
 * Blocks and exercises are numbered separately, so a block and an exercise may both have id 5. The
 * prefix keeps "block 5" and "exercise 5" apart, both as list keys and in openCards.
 */
const keyOf = ({ isBlock, id }: EditSessionItem) => `${isBlock ? 'block' : 'exercise'} ${id}`;

type RowProps = CardState & { item: EditSessionItem };

/**
 * The head of a block, and for a circuit also its card; the exercises of other blocks follow as
 * rows of their own. A coach can title every block, others only a superset. The leaderboard button
 * is for coaches alone, and not for circuits or published sessions.
 */
function BlockRow({ item: { id, label, isCircuit, isSuperset }, ...cardState }: RowProps) {
  const isCoach = useIsCoach();
  // A library template has no program workout and counts as unpublished.
  const isPublished = useProgramWorkoutContext()?.published ?? false;
  return (
    <>
      <BlockDivider workoutSetId={id} />
      {(isCoach || isSuperset) && (
        <View style={styles.title}>
          <EditableWorkoutSetTitle workoutSetId={id} />
          {isCoach && !isCircuit && !isPublished && <LeaderboardToggleButton workoutSetId={id} />}
        </View>
      )}
      {isCircuit && <CollapsibleCircuit workoutSetId={id} label={label} {...cardState} />}
    </>
  );
}

/**
 * The divider belongs to the exercise above it and draws nothing after the last exercise of a
 * block, so it needs no condition here.
 */
function ExerciseRow({ item: { id, label }, ...cardState }: RowProps) {
  return (
    <>
      <CollapsibleExercise workoutSetExerciseId={id} label={label} {...cardState} />
      <SupersetDivider workoutSetExerciseId={id} />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  list: { flex: 1 },
  instructions: { paddingHorizontal: 2 * PADDING_INCREMENT },
  title: {
    flexDirection: 'row',
    // With large text the button goes to a second line.
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    alignItems: 'center',
    columnGap: 2 * PADDING_INCREMENT,
    paddingHorizontal: 2 * PADDING_INCREMENT,
  },
});
