import { useState } from 'react';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import type { ExerciseListItem } from '@/library/api';
import type { SectionTitle } from './ItemSectionList';

export type SelectedItem = Pick<ExerciseListItem, 'id' | 'isCircuit'>;

/** What is chosen for a session from its lists, in the order of the taps. */
export function useSelectedItems() {
  const [selectedExercises, setSelected] = useState<SelectedItem[]>([]);

  /** Takes an item into the selection, or out of it again. */
  function selectExercise({ id, isCircuit }: ExerciseListItem, searchTerms = '', section?: SectionTitle) {
    setSelected((known) =>
      known.some((item) => item.id === id)
        ? known.filter((item) => item.id !== id)
        : [...known, { id, isCircuit }],
    );
    EventTrackingService.track('ExerciseList-SearchList-Selected', {
      searchTerms,
      exerciseId: id,
      discoveryMethod: searchTerms ? 'Search' : section,
    });
  }

  const deselectExercise = ({ id }: ExerciseListItem) =>
    setSelected((known) => known.filter((item) => item.id !== id));

  return { selectedExercises, selectExercise, deselectExercise };
}
