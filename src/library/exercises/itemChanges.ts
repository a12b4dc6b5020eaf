import { LEADERBOARD_TYPES } from '@/common/parameterTypes';
import { alertFailure } from '@/core/feedback';
import { outdate, serverDataStore } from '@/core/server/serverData';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { deleteItem, type ExerciseListItem, type ExerciseListQuery, libraryData } from '@/library/api';
import { showAlert } from '@/platform/windows/dialog';

/** Where a person was when they made or changed something in the library. */
export type ItemSource = 'Library' | 'Swap Exercise' | 'Add Exercise' | 'Coach Prescribed';

export const kindOf = ({ isCircuit }: ExerciseListItem) => (isCircuit ? 'circuit' : 'exercise');

export function trackItem(
  change: 'Created' | 'Updated' | 'Deleted',
  item: ExerciseListItem,
  source: ItemSource,
) {
  const who = source === 'Coach Prescribed' ? 'Coach' : '';
  const kind = item.isCircuit ? 'Circuit' : 'Exercise';
  EventTrackingService.track(`ExerciseList-SearchList-${who}${kind}${change}`, {
    title: item.title,
    source,
    ...(item.isCircuit
      ? // A circuit without a score has no prescription.
        { leaderboard: item.leaderboard, prescription: LEADERBOARD_TYPES[item.leaderboard] }
      : { param1Type: item.param1Type, param2Type: item.param2Type, prescription: item.prescription }),
  });
}

const { selectCachedArgsForQuery, updateQueryData } = libraryData.util;

/** Changes the loaded lists in which an item may stand. */
function changeLists(
  { isCircuit }: ExerciseListItem,
  change: (list: ExerciseListItem[]) => ExerciseListItem[],
  isLeftOut: (query: ExerciseListQuery) => boolean,
) {
  for (const query of selectCachedArgsForQuery(serverDataStore.getState(), 'exerciseList')) {
    if (!isLeftOut(query)) serverDataStore.dispatch(updateQueryData('exerciseList', query, change));
  }
  const recent = isCircuit ? 'recentCircuits' : 'recentExercises';
  serverDataStore.dispatch(updateQueryData(recent, undefined, change));
}

/** Shows a saved item in every loaded list: a new one first, a changed one in its place. */
export function showSavedItem(item: ExerciseListItem, isNew: boolean) {
  const state = serverDataStore.getState();
  const isBeingLoaded = selectCachedArgsForQuery(state, 'exerciseList').some(
    (query) => libraryData.endpoints.exerciseList.select(query)(state).status === 'pending',
  );
  // A list may hold the new item already: when the answer to a first attempt was lost, and the list was loaded since.
  const put = (list: ExerciseListItem[]) =>
    isNew
      ? [item, ...list.filter(({ id }) => id !== item.id)]
      : list.map((known) => (known.id === item.id ? item : known));
  changeLists(
    item,
    put,
    // A new item has no place in lists of what was logged.
    ({ completedOnly, exercisesOnly }) => (isNew && completedOnly) || (exercisesOnly && item.isCircuit),
  );
  // An answer that is still on its way does not know the item yet.
  if (isBeingLoaded) outdate('Library');
}

/**
 * Takes a deleted item out of the loaded lists at once: nobody is to choose it while they are loaded again. Lists of what
 * was logged keep it, as it still has a history.
 */
function hideDeletedItem(item: ExerciseListItem) {
  const drop = (list: ExerciseListItem[]) => list.filter(({ id }) => id !== item.id);
  changeLists(item, drop, ({ completedOnly }) => completedOnly);
  outdate('Library');
}

/** Has the lists of what was logged loaded again when they lack an item that was logged for the first time. */
export function showLoggedItem(id: number) {
  const state = serverDataStore.getState();
  const isMissing = selectCachedArgsForQuery(state, 'exerciseList')
    .filter(({ completedOnly }) => completedOnly)
    .some((query) =>
      libraryData.endpoints.exerciseList
        .select(query)(state)
        .data?.every((item) => item.id !== id),
    );
  if (isMissing) outdate('Figures');
}

/** Asks first, and has `run` delete the item. Sessions in which it stands keep it. */
export function confirmDeleteThenDelete(
  item: ExerciseListItem,
  source: ItemSource,
  run: (change: () => Promise<unknown>) => void,
  onDeleted: () => void,
) {
  const kind = kindOf(item);
  async function deleteNow() {
    const { error } = await deleteItem(item);
    // It is gone already, as it should be.
    if (error && error.reason !== 'gone') {
      return alertFailure(`There was an error in deleting your ${kind}.`, error);
    }
    onDeleted();
    hideDeletedItem(item);
    trackItem('Deleted', item, source);
  }
  showAlert(`Delete ${kind}?`, `You will no longer be able to use this ${kind}.`, [
    { text: 'No', style: 'cancel' },
    { text: "Yes, I'm sure", onPress: () => run(deleteNow) },
  ]);
}
