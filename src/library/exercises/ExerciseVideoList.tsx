/*
 * Lets a person search their exercises and tick several of them in an order of their choosing. The
 * ticks live in a draft of this component that starts from the ids given: “Add” passes the whole
 * draft to the caller and closes, “Cancel” closes and so drops it. Searching narrows what is shown
 * but leaves the draft alone, so an exercise that the search hides stays chosen.
 */
import { useRef, useState } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';
import { ListHeaderButton } from '@/common/kit/buttons/ListHeaderButton';
import { Layout } from '@/common/kit/look/layout';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { SearchBar } from '@/common/kit/search/SearchBar';
import { useListFilter } from '@/common/kit/search/useListFilter';
import { H3 } from '@/common/kit/text/H3';
import { CenteredCard } from '@/common/kit/windows/CenteredCard';
import { ListItem } from '@/library/lists/ListItem';
import { NoResults } from '@/library/lists/NoResults';
import { SearchedList } from '@/library/lists/SearchedList';
import { useExerciseList } from '@/library/lists/useExerciseList';

type ExerciseVideoListProps = {
  selectedIds: number[];
  /**
   * Gets the complete new selection, which replaces the old one and is not added to it.
   */
  select: (ids: number[]) => void;
  close: () => void;
};

/** Chooses the exercises whose videos a circuit shows. */
export function ExerciseVideoList({ selectedIds, select, close }: ExerciseVideoListProps) {
  // A circuit belongs to the person who makes it, also when it is for an athlete's session: their own exercises are offered.
  const { exerciseList, isLoading, error, retry } = useExerciseList({ isOwn: true });
  // A copy, so that the caller's selection stays as it was until “Add” is pressed.
  const [chosenIds, setChosenIds] = useState(selectedIds);
  const results = useRef<FlatList>(null);
  const { filteredList, searchTerms, setSearchTerms, clearSearch, setDidSelectValue } = useListFilter(
    exerciseList.filter((item) => !item.isCircuit),
    results,
  );

  function toggle(id: number) {
    setDidSelectValue(true);
    // A new choice goes to the end, and taking one out moves the later ones up. From [5, 8, 9],
    // touching 8 gives [5, 9], and touching it again gives [5, 9, 8].
    setChosenIds((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
  }

  function add() {
    select(chosenIds);
    close();
  }

  // The number on a row is its place among the chosen ids, counted from 1. With [7, 3], exercise 3
  // gets 1 + 1 = 2; one that isn't chosen gets -1 + 1 = 0, which becomes null. “Add” is disabled
  // for an empty draft, so the last video is taken away at its tile in the form.
  return (
    <CenteredCard>
      <View style={styles.header}>
        <ListHeaderButton text="Cancel" onPress={close} />
        <H3>Select Exercises</H3>
        <ListHeaderButton text="Add" disabled={chosenIds.length === 0} onPress={add} />
      </View>
      <SearchBar
        placeholder="Search exercises and circuits"
        value={searchTerms}
        onChangeText={setSearchTerms}
        clearSearch={clearSearch}
      />
      <SearchedList
        ref={results}
        data={filteredList}
        renderItem={({ item: { id, title, logo, hasVideo } }) => (
          <ListItem
            title={title}
            image={logo}
            hasVideo={hasVideo}
            selectedOrder={chosenIds.indexOf(id) + 1 || null}
            onPress={() => toggle(id)}
          />
        )}
        ListEmptyComponent={
          isLoading ? (
            <LoadingState customText="exercises" />
          ) : error ? (
            <LoadFailed what="Exercises" error={error} retry={retry} />
          ) : (
            <NoResults />
          )
        }
        style={styles.list}
      />
    </CenteredCard>
  );
}

const styles = StyleSheet.create({
  header: Layout.rowRowSpaceBetween,
  list: { flexShrink: 1 },
});
