/*
 * Lets a coach pick exercises and circuits and writes them to the workout named in the route. The
 * selection lives here and is spread into the search list, whose two add buttons share one routine
 * and differ only in the change they dispatch. Once that change reports success, the screen goes
 * back.
 */
import { useNavigation } from '@react-navigation/native';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { useBusy } from '@/common/useBusy';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { BaseExerciseSelectionSearchList } from '@/library/lists/BaseExerciseSelectionSearchList';
import { useSelectedItems } from '@/library/lists/useSelectedItems';
import { useWorkoutLookup } from '@/planning/ProgramWorkoutContext';
import { planOf } from '@/planning/template';
import { addSupersetToWorkout, addToWorkout } from '@/planning/writing/changeBlocks';
import { CONTEXT_TYPES } from '@/training/coachContext';

type AddPrescribedExerciseSelectionListProps = ScreenProps<{
  workoutId: number;
  defaultNavigationIndex?: number;
}>;

/** Chooses exercises and circuits to be added to a session. */
export function AddPrescribedExerciseSelectionList({ route }: AddPrescribedExerciseSelectionListProps) {
  const { workoutId, defaultNavigationIndex } = route.params;
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  // A workout that the lookup doesn't know counts as having 0 blocks.
  const blockCount = useWorkoutLookup(workoutId)?.workoutSets.length ?? 0;
  // An athlete's own exercises are offered only for a session on the calendar that the coach shares with them.
  const isForAthlete = useAppSelector(({ template, coachContext }) => {
    const plan = planOf(template, workoutId);
    return (
      plan !== undefined && coachContext.type === CONTEXT_TYPES.ATHLETE && plan.teamId === coachContext.teamId
    );
  });
  const selection = useSelectedItems();
  const { isBusy, run } = useBusy();

  // Takes the change and returns the press handler, so both buttons go through the same `run` and
  // show the same busy state. The superset change has to keep the signature of `addToWorkout`.
  const add = (change: typeof addToWorkout) => () =>
    run(async () => {
      const isAdded = await dispatch(change(workoutId, selection.selectedExercises));
      // The coach may have left while the change was under way, and going back then would close
      // another screen. After a failed change the list stays open.
      if (isAdded && navigation.isFocused()) navigation.goBack();
    });

  return (
    <BaseExerciseSelectionSearchList
      {...selection}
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
