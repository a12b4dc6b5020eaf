/*
 * Lets the user number the blocks of a session by tapping them, then saves that order. The taps
 * are the one piece of state here; the numbers, the spoken order and whether the button works are
 * all derived from them and from the blocks now in the store. A row does not change anything
 * itself but calls back to the screen. Saving needs every block numbered, and leaves the screen
 * after success.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { ListHeaderButton } from '@/common/kit/buttons/ListHeaderButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { CircleLabel } from '@/common/kit/pictures/CircleLabel';
import { Icon } from '@/common/kit/pictures/Icon';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { blockLetter } from '@/common/text';
import { useBusy } from '@/common/useBusy';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useIsCoach } from '@/core/user/useIsCoach';
import { useWorkoutLookup } from '@/planning/ProgramWorkoutContext';
import { putBlocksInOrder } from '@/planning/writing/changeBlocks';
import { say } from '@/platform/text/say';
import { TouchArea } from '@/platform/touch/TouchArea';

/** The blocks of a session are tapped in the order that they should have. */
export function ReorderWorkoutSetView({ workoutId }: { workoutId: number }) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  // The present order, which also gives the rows their letters. Without a workout the list is
  // empty and the empty state shows.
  const blockIds = useWorkoutLookup(workoutId)?.workoutSets ?? [];
  // Block ids in the order of tapping. It may name blocks that are gone, so read the filtered list
  // below instead.
  const [tapped, setTapped] = useState<readonly number[]>([]);
  const { isBusy, run } = useBusy();
  // Somebody else may have deleted a tapped block meanwhile.
  const ordered = tapped.filter((id) => blockIds.includes(id));

  function selectWorkoutSet(id: number) {
    // A second tap takes the number away and the later ones move up: with 13, 11, 12 tapped,
    // tapping 13 leaves 11 as first and 12 as second.
    const next = ordered.includes(id) ? ordered.filter((other) => other !== id) : [...ordered, id];
    // Built from the filtered list, so ids of deleted blocks drop out of the state here too.
    setTapped(next);
    // Letters come from the present position, so they match those on the rows: for blocks 11, 12,
    // 13 the order 13, 11 uses positions 2 and 0.
    const letters = next.map((each) => blockLetter(blockIds.indexOf(each)));
    say(`New order: ${letters.join(', ') || 'none'}`);
  }
  const saveNewOrder = () =>
    run(async () => {
      const isSaved = await dispatch(putBlocksInOrder(workoutId, [...ordered]));
      // The user may have left while the order was being saved; going back then would close some
      // other screen.
      if (isSaved && navigation.isFocused()) navigation.goBack();
    });

  // Replaces the whole screen, so no tap can alter the order during the save. The taps outlive it,
  // as this component stays mounted, and are there again if saving fails.
  if (isBusy) return <LoadingState customText="Saving Order" />;
  // The button compares lengths, so it is disabled again when a block is added meanwhile. The list
  // needs extraData because a tap leaves its data unchanged, and rows would otherwise keep their
  // old numbers.
  return (
    <SafeAreaView style={styles.screen}>
      <View style={styles.header}>
        <TouchArea aria-label="Back" onPress={navigation.goBack}>
          <Icon name="keyboard-backspace" color={COLORS.FOREGROUND} />
        </TouchArea>
        <H3 style={styles.heading}>Reorder Blocks</H3>
        <ListHeaderButton
          text="Reorder"
          disabled={blockIds.length === 0 || ordered.length < blockIds.length}
          onPress={saveNewOrder}
        />
      </View>
      <FlatList
        data={blockIds}
        keyExtractor={String}
        extraData={ordered}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item: id, index }) => (
          <BlockRow
            workoutSetId={id}
            letter={blockLetter(index)}
            number={ordered.indexOf(id) + 1}
            onPress={() => selectWorkoutSet(id)}
          />
        )}
        ListEmptyComponent={
          <EmptyState
            headerText="Nothing to Reorder"
            subText="Once you add exercises and circuits, you will be able to reorder them here."
          />
        }
      />
    </SafeAreaView>
  );
}

type BlockRowProps = {
  workoutSetId: number;
  letter: string;
  /** Its place in the new order; 0 before it has one. */
  number: number;
  /**
   * Both gives and takes away the number; the row does not need to know which.
   */
  onPress: () => void;
};

function BlockRow({ workoutSetId, letter, number, onPress }: BlockRowProps) {
  const isCoach = useIsCoach();
  // Undefined when the block is not in the store, hence the optional access in the next selector.
  const block = useAppSelector(({ template }) => template.workoutSetLookup[workoutSetId]);
  // Joined inside the selector because equal strings compare as equal, while an array built here
  // would be new on every run and cause needless renders. An exercise that is missing joins as
  // empty text.
  const summary = useAppSelector(({ template }) =>
    block?.workoutSetExercises.map((id) => template.workoutSetExerciseLookup[id]?.title.trim()).join(', '),
  );
  // Has to come after the hooks, which must all run on each render.
  if (!block) return null;
  // A circuit's own title takes precedence. Failing that, a coach sees the block's title in any
  // case, others just when the block holds more than one exercise.
  const hasTitle = isCoach || block.workoutSetExercises.length > 1;
  return (
    <Pressable
      role="checkbox"
      aria-checked={number > 0}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <CircleLabel label={letter} />
      <View style={styles.text}>
        {block.circuitTitle ? (
          <Paragraph style={[styles.title, styles.words]}>{block.circuitTitle}</Paragraph>
        ) : (
          hasTitle &&
          block.title !== '' && <Paragraph style={styles.title}>{block.title.toUpperCase()}</Paragraph>
        )}
        {!block.isPlainText && <Paragraph style={styles.words}>{summary}</Paragraph>}
      </View>
      <View style={[styles.badge, number > 0 && styles.numbered]}>
        {number > 0 && (
          <Paragraph allowFontScaling={false} style={styles.number}>
            {number}
          </Paragraph>
        )}
      </View>
    </Pressable>
  );
}

/**
 * The badge keeps its size and border with or without a number, so a tap does not shift the row; a
 * radius of 12 on a side of 24 makes it round.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  header: { ...Layout.rowRowSpaceBetween, paddingHorizontal: 2 * PADDING_INCREMENT },
  heading: { flex: 1, textAlign: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2 * PADDING_INCREMENT,
    minHeight: 64,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: COLORS.LIGHT_GRAY,
  },
  pressed: { opacity: 0.6 },
  text: { flex: 1 },
  title: { fontSize: 14, fontWeight: 'bold', color: COLORS.FOREGROUND },
  words: { fontSize: 14, textTransform: 'capitalize' },
  badge: {
    ...Layout.columnJustifyCenter,
    width: 24,
    height: 24,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: COLORS.GRAY,
  },
  numbered: { borderColor: COLORS.BLUE, backgroundColor: COLORS.BLUE },
  number: { fontSize: 12, fontWeight: 'bold', color: COLORS.WHITE },
});
