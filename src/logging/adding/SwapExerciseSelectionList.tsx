/*
 * Lets the person pick a library exercise for one that is already in the session, and carries out
 * the swap. A tapped item and a newly created exercise both go through selectExercise, which swaps
 * at once or asks first. After that, swap dispatches swapExercise and leaves the screen if it
 * succeeds. One search state from useItemSearch is shared by the list and both modals. Loading and
 * load failures take the place of the whole screen, whereas a running swap only hides the list.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { useBusy } from '@/common/useBusy';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import type { ExerciseListItem } from '@/library/api';
import { CreateExerciseModal } from '@/library/exercises/CreateExerciseModal';
import { ItemSearchList } from '@/library/lists/ItemSearchList';
import { ItemSectionList } from '@/library/lists/ItemSectionList';
import { ListItem } from '@/library/lists/ListItem';
import { ListItemButton } from '@/library/lists/ListItemButton';
import { ListItemModal } from '@/library/lists/ListItemModal';
import { useExerciseList, useRecentExercises } from '@/library/lists/useExerciseList';
import { useItemSearch } from '@/library/lists/useItemSearch';
import { useExerciseEditor } from '@/logging/sets/useExerciseEditor';
import { showAlert } from '@/platform/windows/dialog';
import { swapExercise } from './changeExercises';

type SwapExerciseSelectionListProps = ScreenProps<{ exerciseId: number }>;

/** Chooses what is done in place of an exercise of the session. */
export function SwapExerciseSelectionList({ route, navigation }: SwapExerciseSelectionListProps) {
  // This is the id of the exercise within the session, the key of the store's exerciseLookup. The
  // item.id of a list entry is a library id. swapExercise takes both as plain numbers in that
  // order, so exchanging them would still compile.
  const { exerciseId } = route.params;
  const dispatch = useAppDispatch();
  const { canEdit } = useExerciseEditor(exerciseId);
  const { exerciseList, isLoading, error, retry } = useExerciseList({ exercisesOnly: true });
  const recent = useRecentExercises();
  const search = useItemSearch(exerciseList);
  const { setDidSelectValue } = search;
  const [infoItem, setInfoItem] = useState<ExerciseListItem>();
  const [isCreating, setIsCreating] = useState(false);
  const { isBusy: isSwapping, run } = useBusy();

  const swap = (item: ExerciseListItem) =>
    run(async () => {
      // The answer is undefined on success, also when the chosen exercise is the one already
      // there. After a failure the screen stays open for another choice. Focus is checked because
      // the person may have moved on during the wait and should not be navigated again.
      const failure = await dispatch(swapExercise(exerciseId, item.id));
      if (failure) dispatch(reportFailure('Exercise Not Swapped', failure));
      else if (navigation.isFocused()) navigation.goBack();
    });

  function selectExercise(item: ExerciseListItem) {
    setDidSelectValue(true);
    // On the own calendar a swap changes the plan itself, and needs no warning.
    if (canEdit) return swap(item);
    const warning = 'If you swap an exercise with values logged, you may lose your data for that exercise.';
    showAlert(
      'Swap Exercise?',
      `${item.title}\n\n${warning}`,
      [
        { text: 'No thanks', style: 'cancel' },
        { text: 'Yes!', onPress: () => swap(item) },
      ],
      { cancelable: false },
    );
  }

  // These returns come after all hooks, because React needs the same hooks to run in each render.
  if (isLoading) return <LoadingState customText="exercises" />;
  if (error) return <LoadFailed what="Exercises" error={error} retry={retry} />;

  // Recent items, the full list and search results share this renderer, so a tap does the same in
  // all three.
  const renderItem = (item: ExerciseListItem) => (
    <ListItem
      title={item.title}
      image={item.logo}
      onPress={() => selectExercise(item)}
      infoOnPress={() => setInfoItem(item)}
    />
  );
  const creator = <ListItemButton text="Create New Exercise" onPress={() => setIsCreating(true)} />;
  return (
    <>
      {isSwapping && <LoadingState customText="new exercise" />}
      {/* The list is only hidden during a swap: if that fails, the person goes on where they were. */}
      <View style={isSwapping ? styles.hidden : styles.screen}>
        <ItemSearchList
          search={search}
          placeholder="Search exercises and circuits"
          renderItem={renderItem}
          resultsHeader={creator}
          noResultsButton={<PrimaryButton text="Clear Search" onPress={search.clearSearch} />}
        >
          <ItemSectionList recent={recent} all={exerciseList} renderItem={renderItem} header={creator} />
        </ItemSearchList>
      </View>
      <CreateExerciseModal
        isVisible={isCreating}
        closeModal={() => setIsCreating(false)}
        defaultTitle={search.newTitle}
        source="Swap Exercise"
        onSuccess={(item) => {
          search.clearSearch();
          // A created exercise takes the same path as a tapped one, so the question about logged
          // values is asked for it too.
          selectExercise(item);
        }}
      />
      <ListItemModal
        item={infoItem}
        closeModal={() => setInfoItem(undefined)}
        onEditSuccess={search.clearSearch}
        source="Swap Exercise"
      />
    </>
  );
}

/**
 * With display 'none' the list takes no space but stays mounted, so its component state outlives
 * the swap.
 */
const styles = StyleSheet.create({ screen: { flex: 1 }, hidden: { display: 'none' } });
