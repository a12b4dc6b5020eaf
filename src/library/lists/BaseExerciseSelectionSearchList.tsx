/*
 * Lets a person pick exercises and circuits by browsing or searching, and puts the buttons that
 * add them to a session into the navigation header. The selection belongs to the caller: rows
 * report taps through `selectExercise`, and the new selection comes back as props to number the
 * rows and enable the buttons. Local state covers just the tab, the search and the open windows.
 * An item made here is chosen at once, and one deleted from its info window is deselected.
 */
import { useNavigation } from '@react-navigation/native';
import { useDeferredValue, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ListHeaderButton } from '@/common/kit/buttons/ListHeaderButton';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { TertiaryButton } from '@/common/kit/buttons/TertiaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { longTitleStyle } from '@/common/kit/screens/RouterOptions';
import { TabListView } from '@/common/kit/screens/TabListView';
import { LiveText } from '@/common/kit/text/LiveText';
import type { ExerciseListItem } from '@/library/api';
import { CreateCircuitModal } from '@/library/exercises/CreateCircuitModal';
import { CreateExerciseModal } from '@/library/exercises/CreateExerciseModal';
import { ItemSearchList } from './ItemSearchList';
import { ItemSectionList, type SectionTitle } from './ItemSectionList';
import { ListItem } from './ListItem';
import { ListItemButton } from './ListItemButton';
import { ListItemModal } from './ListItemModal';
import { useExerciseList, useRecentCircuits, useRecentExercises } from './useExerciseList';
import { useItemSearch } from './useItemSearch';
import type { useSelectedItems } from './useSelectedItems';

/**
 * These are also the keys of `TABS`, so a tab's key can pick the recent items, filter the list and
 * word the labels.
 */
type Kind = 'Exercise' | 'Circuit';

/**
 * The order counts: `tab` is an index into this array, and so is `defaultNavigationIndex`. `as
 * const` keeps the keys literal, as `renderSections` needs them.
 */
const TABS = [
  { key: 'Exercise', title: 'Exercises' },
  { key: 'Circuit', title: 'Circuits' },
] as const;

/** The most blocks in a session, and exercises in a superset: they are named by the letters of the alphabet. */
const MOST = 26;

/**
 * With less room than this the limit is shown from the start. If it appeared with the last item that fits in, it would move
 * the rows under the finger.
 */
const LITTLE_ROOM = 10;

/**
 * The selection's state and its functions come from `useSelectedItems` in the caller, which can
 * therefore read what was chosen when it adds it.
 */
type BaseExerciseSelectionSearchListProps = ReturnType<typeof useSelectedItems> & {
  addExercises: () => void;
  addSuperset: () => void;
  isAdding: boolean;
  /** How many the session has already. */
  blockCount: number;
  showCircuits: boolean;
  /** The tab to begin with: 0 exercises, 1 circuits. */
  defaultNavigationIndex?: number;
  /** Whether a session is planned, not logged. */
  isCoach: boolean;
  /** Offers the person's own library, whosever calendar is in view. */
  isOwnLibrary?: boolean;
};

/** Chooses exercises and circuits for a session, one after another. */
export function BaseExerciseSelectionSearchList({
  selectedExercises,
  selectExercise,
  deselectExercise,
  addExercises,
  addSuperset,
  isAdding,
  blockCount,
  showCircuits,
  defaultNavigationIndex = 0,
  isCoach,
  isOwnLibrary,
}: BaseExerciseSelectionSearchListProps) {
  const source = isCoach ? 'Coach Prescribed' : 'Add Exercise';
  // When circuits can't be chosen they aren't asked for either, so the search, which works on this
  // same list, needs no filter of its own.
  const { exerciseList, isLoading, error, retry } = useExerciseList({
    exercisesOnly: !showCircuits,
    isOwn: isOwnLibrary,
  });
  // Both hooks run on every render, whichever tab is in view, because hooks can't be called
  // conditionally.
  const recent = { Exercise: useRecentExercises(), Circuit: useRecentCircuits(showCircuits) };
  const search = useItemSearch(exerciseList);
  const { setDidSelectValue } = search;
  // For the rows, which are not drawn anew with every letter.
  const searchTerms = useDeferredValue(search.searchTerms);
  const [tab, setTab] = useState(defaultNavigationIndex);
  const [infoItem, setInfoItem] = useState<ExerciseListItem>();
  // The kind whose creation form is open, or undefined when neither is.
  const [created, setCreated] = useState<Kind>();

  const navigation = useNavigation();
  const count = selectedExercises.length;
  // Counts blocks, not exercises. With 24 blocks there is room for 2: three chosen exercises can't
  // be added one by one, but they can as a superset, which takes a single block. It is negative if
  // the session has more than `MOST` already.
  const room = MOST - blockCount;
  // A superset needs at least two exercises, no more than there are letters, one free block, and
  // no circuit among them.
  const canBeSuperset =
    count > 1 && count <= MOST && room > 0 && !selectedExercises.some(({ isCircuit }) => isCircuit);
  // The header is drawn by the navigator, so it has to be handed new buttons whenever the count or
  // a handler changes; with an old handler it could add an earlier selection. A layout effect does
  // this before the screen is painted, so the number in the header keeps up with the rows.
  useLayoutEffect(() => {
    const headerRight = () => (
      <View style={styles.buttons}>
        <ListHeaderButton text="Superset" disabled={!canBeSuperset || isAdding} onPress={addSuperset} />
        <ListHeaderButton
          text={count > 0 ? `Add (${count})` : 'Add'}
          disabled={count === 0 || count > room || isAdding}
          onPress={addExercises}
        />
      </View>
    );
    navigation.setOptions({ headerRight, headerTitleStyle: longTitleStyle });
  }, [navigation, count, canBeSuperset, room, isAdding, addExercises, addSuperset]);

  // These returns stand below all the hooks, which must run in the same number on every render.
  // The header is set meanwhile, too.
  if (isLoading) return <LoadingState customText={TABS[tab].title.toLowerCase()} />;
  if (error) return <LoadFailed what={TABS[tab].title} error={error} retry={retry} />;

  // An item's place is its index in the selection plus one: the third chosen shows 3. One that
  // isn't chosen gives -1 + 1 = 0, which becomes null, an empty badge. Matching by id marks the
  // item under both Recent and All.
  const renderItem = (item: ExerciseListItem, section?: SectionTitle) => (
    <ListItem
      title={item.title}
      image={item.logo}
      selectedOrder={selectedExercises.findIndex(({ id }) => id === item.id) + 1 || null}
      onPress={() => {
        // The section is undefined for a row among the search results, as those have no headings.
        selectExercise(item, searchTerms, section);
        setDidSelectValue(true);
      }}
      infoOnPress={() => setInfoItem(item)}
    />
  );

  // One loaded list serves both tabs and is divided here by `isCircuit`.
  const renderSections = (kind: Kind) => (
    <ItemSectionList
      recent={recent[kind]}
      all={exerciseList.filter(({ isCircuit }) => isCircuit === (kind === 'Circuit'))}
      renderItem={renderItem}
      header={<ListItemButton text={`Create New ${kind}`} onPress={() => setCreated(kind)} />}
      emptyState={
        <EmptyState
          icon="magnify"
          headerText={`No ${kind}s Found`}
          subText={`If you can’t find what you’re looking for create a new ${kind.toLowerCase()}.`}
        />
      }
    />
  );

  // Shared by both creation windows. They differ only in which value of `created` makes them
  // visible, so one `closeModal` does for either.
  const creation = {
    closeModal: () => setCreated(undefined),
    defaultTitle: search.newTitle,
    source,
    // The new item is selected without search terms or a section, as it wasn't found in a list.
    onSuccess(item: ExerciseListItem) {
      search.clearSearch();
      selectExercise(item);
    },
  } as const;
  // The limit appears at 17 blocks, where room is 9, but at 16 only once 11 items are chosen. A
  // full session reads "room for no more", and `Math.max` keeps a negative number out of the text.
  return (
    <>
      {/* While the chosen items are added the list is hidden, not removed: should it fail they are still chosen, and an open
          form keeps its text. */}
      {isAdding && <LoadingState customText="added exercises" />}
      <View style={isAdding ? styles.hidden : styles.screen}>
        <LiveText
          text={
            (room < LITTLE_ROOM || count > room) &&
            `A session has ${MOST} blocks at most: room for ${Math.max(0, room) || 'no'} more.`
          }
          style={styles.limit}
        />
        <ItemSearchList
          search={search}
          placeholder="Search exercises and circuits"
          renderItem={renderItem}
          resultsHeader={
            showCircuits ? undefined : (
              <ListItemButton text="Create New Exercise" onPress={() => setCreated('Exercise')} />
            )
          }
          noResultsButton={
            showCircuits && (
              <View style={styles.creators}>
                <PrimaryButton text="Create New Exercise" onPress={() => setCreated('Exercise')} />
                <TertiaryButton text="Create New Circuit" onPress={() => setCreated('Circuit')} />
              </View>
            )
          }
        >
          {showCircuits ? (
            <TabListView
              routes={TABS}
              navigationIndex={tab}
              onIndexChange={setTab}
              renderScene={({ route }) => renderSections(route.key)}
            />
          ) : (
            renderSections('Exercise')
          )}
        </ItemSearchList>
      </View>
      <CreateExerciseModal isVisible={created === 'Exercise'} {...creation} />
      <CreateCircuitModal isVisible={created === 'Circuit'} {...creation} />
      <ListItemModal
        item={infoItem}
        closeModal={() => setInfoItem(undefined)}
        onEditSuccess={search.clearSearch}
        onDeleted={deselectExercise}
        source={source}
      />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  hidden: { display: 'none' },
  buttons: { flexDirection: 'row' },
  limit: { padding: 2 * PADDING_INCREMENT, fontSize: 14, textAlign: 'center', color: COLORS.FOREGROUND },
  creators: { alignSelf: 'stretch', paddingHorizontal: 4 * PADDING_INCREMENT },
});
