/*
 * Lists the user's exercises and circuits in two tabs under a common search field. One loaded list
 * feeds both the search and the tabs, where it is split by kind and shown together with the recent
 * items of that kind. Pressing an item, in a tab or among the search results, opens its history.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { TabListView } from '@/common/kit/screens/TabListView';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import type { ExerciseListItem } from '@/library/api';
import { ItemSearchList } from '@/library/lists/ItemSearchList';
import { ItemSectionList } from '@/library/lists/ItemSectionList';
import { ListItem } from '@/library/lists/ListItem';
import { useExerciseList, useRecentCircuits, useRecentExercises } from '@/library/lists/useExerciseList';
import { useItemSearch } from '@/library/lists/useItemSearch';
import type { HistoryNavigation } from './routes';

/**
 * The keys are more than identifiers: they pick the entry in `recent` and are built into the texts
 * for an empty tab, as in "No Circuits Found" and "create a new circuit".
 */
const TABS = [
  { key: 'Exercise', title: 'Exercises' },
  { key: 'Circuit', title: 'Circuits' },
] as const;

type Kind = (typeof TABS)[number]['key'];

/** Everything that the user has done before. */
export function ExerciseList() {
  const navigation = useNavigation<HistoryNavigation>();
  const completedOnly = useFeatureFlag()(FEATURES.COMPLETED_EXERCISE_HISTORY_V1);
  const { exerciseList, isLoading, error, retry } = useExerciseList({ completedOnly });
  // Both hooks run on every render, whichever tab is open, because hooks must not be called
  // conditionally.
  const recent = { Exercise: useRecentExercises(), Circuit: useRecentCircuits() };
  const search = useItemSearch(exerciseList);
  const [tab, setTab] = useState(0);
  // These early returns have to stay below all the hooks. Otherwise the number of hooks would
  // change once loading ends, which React does not allow.
  if (isLoading) return <LoadingState customText="exercises" />;
  if (error) return <LoadFailed what="Exercises" error={error} retry={retry} />;

  // `exerciseId` carries the id of a circuit as well; `isExercise` tells the next screen which of
  // the two it is.
  const renderItem = ({ id, title, logo, isCircuit }: ExerciseListItem) => (
    <ListItem
      title={title}
      image={logo}
      // The list is the user's own, also while a coach has somebody else's calendar in view.
      onPress={() =>
        navigation.navigate('HistoryView', {
          exerciseId: id,
          isExercise: !isCircuit,
          useAthleteContext: false,
        })
      }
    />
  );

  function renderKind(kind: Kind) {
    // The comparison is strict, so an item without a boolean `isCircuit` would appear in neither
    // tab.
    const all = exerciseList.filter(({ isCircuit }) => isCircuit === (kind === 'Circuit'));
    // Only the full list decides whether a tab is empty; recent items alone do not fill it.
    if (all.length === 0) {
      return (
        <EmptyState
          icon="magnify"
          headerText={`No ${kind}s Found`}
          subText={`If you can’t find what you’re looking for create a new ${kind.toLowerCase()}.`}
        />
      );
    }
    return <ItemSectionList recent={recent[kind]} all={all} renderItem={renderItem} header={<View />} />;
  }
  return (
    <ItemSearchList search={search} placeholder="Search exercises and circuits" renderItem={renderItem}>
      <TabListView
        routes={TABS}
        navigationIndex={tab}
        onIndexChange={setTab}
        renderScene={({ route }) => renderKind(route.key)}
      />
    </ItemSearchList>
  );
}
