/*
 * Lets the user pick which memberships the calendar leaves out. The choice is kept as a list of
 * hidden ids, copied from the store into local state when the screen opens. The rows and the
 * switch for all of them change only this copy, and "Done" writes it back after the screen has
 * closed.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import { FlatList, View } from 'react-native';
import type { CalendarRoutes } from '@/calendar/routes';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { setTeamFilter } from '@/training/training';
import { FilterHeader } from './FilterHeader';
import { FilterItem } from './FilterItem';
import { FilterToggle } from './FilterToggle';
import { NoCoachEmptyState } from './NoCoachEmptyState';

/** Which of the user's teams and programs the own calendar shows. Only "Done" keeps the choice. */
export function Filter({ navigation }: NativeStackScreenProps<CalendarRoutes, 'Filter'>) {
  const dispatch = useAppDispatch();
  const memberships = useAppSelector((state) => state.userProgramming);
  const filtered = useAppSelector((state) => state.training.filtered);
  // The stored list is only the starting value. Leaving by "Manage" or by going back drops the
  // changes.
  const [hidden, setHidden] = useState(filtered);

  // Makes a new list each time, as the first one belongs to the store. With [3, 5] hidden, 5 gives
  // [3] and 8 gives [3, 5, 8].
  const toggle = (id: number) =>
    setHidden(hidden.includes(id) ? hidden.filter((other) => other !== id) : [...hidden, id]);

  // The screen behind redraws once this one is gone, not under it.
  function closeAnd(act: () => void) {
    // The timeout lets the closing go first, and runs the action in a later task.
    navigation.goBack();
    setTimeout(act);
  }

  // The memberships are copied before sorting, because sort would reorder the store's own array.
  return (
    <FullScreenView>
      <FilterHeader
        onManage={() => closeAnd(() => navigation.navigate('MyProgramming'))}
        onSave={() => closeAnd(() => dispatch(setTeamFilter(hidden)))}
      />
      {memberships.length === 0 ? (
        <NoCoachEmptyState
          headerText="Need help reaching your goals?"
          subText="Browse training communities led by expert coaches."
        />
      ) : (
        <FlatList
          data={[...memberships].sort((a, b) => a.title.localeCompare(b.title))}
          keyExtractor={({ id }) => String(id)}
          ListHeaderComponent={
            <FilterToggle
              filteredState={hidden}
              toggleOn={() => setHidden([])}
              toggleOff={() => setHidden(memberships.map(({ id }) => id))}
            />
          }
          renderItem={({ item }) => <FilterItem team={item} filteredState={hidden} onChange={toggle} />}
          ListFooterComponent={<View style={{ height: 24 }} />}
        />
      )}
    </FullScreenView>
  );
}
