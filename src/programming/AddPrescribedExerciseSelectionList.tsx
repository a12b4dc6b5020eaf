import { useNavigation } from '@react-navigation/native';
import { type ComponentProps, useState } from 'react';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { useBusy } from '@/common/useBusy';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import {
  BaseExerciseSelectionSearchList,
  type SelectedItem,
} from '@/library/lists/BaseExerciseSelectionSearchList';
import { useWorkoutLookup } from '@/planning/ProgramWorkoutContext';
import { planOf } from '@/planning/template';
import { addSupersetToWorkout, addToWorkout } from '@/planning/writing/changeBlocks';
import { CONTEXT_TYPES } from '@/training/coachContext';

type AddPrescribedExerciseSelectionListProps = ScreenProps<{
  workoutId: number;
  defaultNavigationIndex?: number;
}>;

/** Chooses what a session gets in addition. */
export function AddPrescribedExerciseSelectionList({ route }: AddPrescribedExerciseSelectionListProps) {
  const { workoutId, defaultNavigationIndex } = route.params;
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const blockCount = useWorkoutLookup(workoutId)?.workoutSets.length ?? 0;
  // Only what is planned for the athlete in view takes that athlete's own exercises.
  const isForAthlete = useAppSelector(({ template, coachContext }) => {
    const plan = planOf(template, workoutId);
    return (
      plan !== undefined && coachContext.type === CONTEXT_TYPES.ATHLETE && plan.teamId === coachContext.teamId
    );
  });
  const [selected, setSelected] = useState<SelectedItem[]>([]);
  const { isBusy, run } = useBusy();

  const selectExercise: ComponentProps<typeof BaseExerciseSelectionSearchList>['selectExercise'] = (
    { id, isCircuit },
    searchTerms = '',
    section,
  ) => {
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
  };

  const add = (change: typeof addToWorkout) => () =>
    run(async () => {
      const chosen = selected.map(({ id, isCircuit = false }) => ({ id, isCircuit }));
      if ((await dispatch(change(workoutId, chosen))) && navigation.isFocused()) navigation.goBack();
    });

  return (
    <BaseExerciseSelectionSearchList
      selectedExercises={selected}
      selectExercise={selectExercise}
      addExercises={add(addToWorkout)}
      addSuperset={add(addSupersetToWorkout)}
      isAdding={isBusy}
      blockCount={blockCount}
      showCircuits
      defaultNavigationIndex={defaultNavigationIndex}
      isCoach
      isOwnLibrary={!isForAthlete}
    />
  );
}
