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
      ? // None for one that is only completed.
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
  // Where its first answer was lost, a list may have been loaded with the new one.
  const put = (list: ExerciseListItem[]) =>
    isNew
      ? [item, ...list.filter(({ id }) => id !== item.id)]
      : list.map((known) => (known.id === item.id ? item : known));
  changeLists(
    item,
    put,
    // Nobody has logged a new one.
    ({ completedOnly, exercisesOnly }) => (isNew && completedOnly) || (exercisesOnly && item.isCircuit),
  );
  // An answer that is still on its way does not know the item yet.
  if (isBeingLoaded) outdate('Library');
}

/** A reload may take its time: until then nobody is to choose what is gone. What was logged of it has a history. */
function hideDeletedItem(item: ExerciseListItem) {
  const drop = (list: ExerciseListItem[]) => list.filter(({ id }) => id !== item.id);
  changeLists(item, drop, ({ completedOnly }) => completedOnly);
  outdate('Library');
}

/** What is logged for the first time is missing in the loaded lists of what the person has done. */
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

/** Asks first, and has `run` delete it. Sessions keep what they were made of. */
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
