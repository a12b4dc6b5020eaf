/*
 * Shows the library's exercises or circuits, with a search, a filter for the person's own items
 * and a form to make a new one. The two exported lists differ only in their kind and in the recent
 * items they bring. Tapping a row puts its item into state, which opens the info window; closing
 * the window clears it again.
 */
import { useState } from 'react';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { useUserId } from '@/core/user/useUserId';
import type { ExerciseListItem } from '@/library/api';
import { CreateCircuitModal } from '@/library/exercises/CreateCircuitModal';
import { CreateExerciseModal } from '@/library/exercises/CreateExerciseModal';
import { ItemSearchList } from './ItemSearchList';
import { ItemSectionList } from './ItemSectionList';
import { ListFilter } from './ListFilter';
import { ListItem } from './ListItem';
import { ListItemButton } from './ListItemButton';
import { ListItemModal } from './ListItemModal';
import { useExerciseList, useRecentCircuits, useRecentExercises } from './useExerciseList';
import { useItemSearch } from './useItemSearch';

/**
 * The hook for recent items is called here and not in `LibraryItems`, where choosing it by kind
 * would be a conditional hook call.
 */
export const ExerciseList = () => <LibraryItems kind="Exercise" recent={useRecentExercises()} />;

export const CircuitList = () => <LibraryItems kind="Circuit" recent={useRecentCircuits()} />;

type LibraryItemsProps = { kind: 'Exercise' | 'Circuit'; recent: ExerciseListItem[] };

/** Everything of a kind that the person can use, and where the person makes more of it. */
function LibraryItems({ kind, recent }: LibraryItemsProps) {
  const { exerciseList, isLoading, error, retry } = useExerciseList();
  const search = useItemSearch(exerciseList);
  const userId = useUserId();
  // `as const` makes the state below accept just these two strings.
  const filters = ['All', `My ${kind}s`] as const;
  const [filter, setFilter] = useState<(typeof filters)[number]>('All');
  const [infoItem, setInfoItem] = useState<ExerciseListItem>();
  const [isCreating, setIsCreating] = useState(false);

  if (isLoading) return <LoadingState customText={`${kind.toLowerCase()}s`} />;
  if (error) return <LoadFailed what={`${kind}s`} error={error} retry={retry} />;

  // Applied to the recent items as well as to the full list, so the filter narrows both sections
  // alike. An item is the person's own if its `userId` is theirs.
  const isShown = (item: ExerciseListItem) =>
    item.isCircuit === (kind === 'Circuit') && (filter === 'All' || item.userId === userId);
  const renderItem = (item: ExerciseListItem) => {
    // Nothing is chosen in this list, so the row and its info button do the same.
    const showInfo = () => setInfoItem(item);
    return <ListItem title={item.title} image={item.logo} onPress={showInfo} infoOnPress={showInfo} />;
  };
  const CreateModal = kind === 'Circuit' ? CreateCircuitModal : CreateExerciseModal;
  // No `emptyState` is given: a person without own items still sees the filter and can go back to
  // All.
  return (
    <>
      <ItemSearchList search={search} placeholder={`Search ${kind.toLowerCase()}s`} renderItem={renderItem}>
        <ItemSectionList
          recent={recent.filter(isShown)}
          all={exerciseList.filter(isShown)}
          renderItem={renderItem}
          header={<ListItemButton text={`Create New ${kind}`} onPress={() => setIsCreating(true)} />}
          filter={<ListFilter filters={filters} selectedFilter={filter} setSelectedFilter={setFilter} />}
        />
      </ItemSearchList>
      <CreateModal isVisible={isCreating} closeModal={() => setIsCreating(false)} source="Library" />
      <ListItemModal
        item={infoItem}
        closeModal={() => setInfoItem(undefined)}
        onEditSuccess={search.clearSearch}
        source="Library"
      />
    </>
  );
}
