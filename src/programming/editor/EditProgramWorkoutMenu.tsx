/*
 * Builds the list of actions for one calendar session and hands it to the menu button together
 * with the picker for moving it. The session's own flags and one feature flag decide which actions
 * are offered, while the hook supplies what each action runs and whether one is still busy.
 * Nothing here changes the session directly.
 */
import { useNavigation } from '@react-navigation/native';
import { useProgramWorkoutMenu } from '@/calendar/planned/useProgramWorkoutMenu';
import { SessionMenuButton } from '@/calendar/sessionMenu/SessionMenuButton';
import type { MenuOption } from '@/common/kit/windows/launchActionSheet';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useWorkoutLookup } from '@/planning/ProgramWorkoutContext';
import type { ProgramWorkoutRecord } from '@/planning/template';
import type { EditorNavigation } from '@/programming/routes';

/** The menu of the session that is being edited. */
export function EditProgramWorkoutMenu({ programWorkout }: { programWorkout: ProgramWorkoutRecord }) {
  const navigation = useNavigation<EditorNavigation>();
  const isOn = useFeatureFlag();
  // Goes back only while this screen has the focus, so a callback that arrives after the user has
  // moved on leaves the navigation alone.
  const menu = useProgramWorkoutMenu(programWorkout, () => {
    if (navigation.isFocused()) navigation.goBack();
  });
  // A published session gets neither reordering nor moving; with the feature on, it must be
  // unpublished before those two return.
  const { published, isSubscription, workout: workoutId } = programWorkout;
  const title = useWorkoutLookup(workoutId)?.title;

  // A subscribed program's sessions belong to somebody else.
  const options: MenuOption[] = isSubscription
    ? []
    : [
        ...(published
          ? []
          : [
              {
                name: 'Reorder Blocks',
                // The reorder screen takes the id of the workout, not that of the calendar session
                // that holds it.
                action: () => navigation.navigate('ReorderWorkoutSets', { workoutId }),
              },
              { name: 'Move Session', action: menu.movePicker.open },
            ]),
        ...(isOn(FEATURES.MOBILE_COACH_PUBLISH)
          ? [
              published
                ? { name: 'Unpublish Session', action: menu.unpublish }
                : { name: 'Publish Session', action: menu.publish },
            ]
          : []),
        { name: 'Delete Session', action: menu.showDeleteSessionAlert, isDestructive: true },
      ];
  return (
    <SessionMenuButton
      sessionTitle={title}
      options={options}
      pickers={[menu.movePicker]}
      isBusy={menu.isBusy}
    />
  );
}
