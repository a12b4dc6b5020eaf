/*
 * Gathers what can be done with a planned session and hands it to `SessionMenuButton`. Editing is
 * a navigation from here; the other actions, the two pickers and the busy state come from
 * `useProgramWorkoutMenu`.
 */
import { useNavigation } from '@react-navigation/native';
import type { CalendarNavigation } from '@/calendar/routes';
import { SessionMenuButton } from '@/calendar/sessionMenu/SessionMenuButton';
import type { MenuOption } from '@/common/kit/windows/launchActionSheet';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import type { ProgramWorkoutRecord } from '@/planning/template';
import { useProgramWorkoutMenu } from './useProgramWorkoutMenu';

type ProgramWorkoutMenuProps = {
  programWorkout: ProgramWorkoutRecord;
  sessionTitle?: string;
  teamTitle: string;
};

export function ProgramWorkoutMenu({ programWorkout, sessionTitle, teamTitle }: ProgramWorkoutMenuProps) {
  const navigation = useNavigation<CalendarNavigation>();
  const isOn = useFeatureFlag();
  // The options open the same pickers that are passed to the button below, so both have to come
  // from this one call.
  const menu = useProgramWorkoutMenu(programWorkout);
  const { id, published, isSubscription } = programWorkout;

  // One entry that offers the opposite of the present state. It joins the options just where the
  // feature is switched on.
  const publish = published
    ? { name: 'Unpublish Session', action: menu.unpublish }
    : { name: 'Publish Session', action: menu.publish };
  // A subscribed program's sessions belong to somebody else.
  const options: MenuOption[] = isSubscription
    ? []
    : [
        {
          name: 'Edit Session',
          action: () => navigation.navigate('EditProgramWorkout', { programWorkoutId: id }),
        },
        { name: 'Move Session', action: menu.movePicker.open },
        { name: 'Copy and Paste Session', action: menu.copyPicker.open },
        ...(isOn(FEATURES.MOBILE_COACH_PUBLISH) ? [publish] : []),
        { name: 'Delete Session', action: menu.showDeleteSessionAlert, isDestructive: true },
      ];

  // For a subscribed session the button is still rendered, with an empty list of options. Telling
  // what to do with that is left to `SessionMenuButton`.
  return (
    <SessionMenuButton
      sessionTitle={sessionTitle}
      sheetTitle={`Edit Session for ${teamTitle}`}
      options={options}
      pickers={[menu.movePicker, menu.copyPicker]}
      isBusy={menu.isBusy}
      overrideStyle={{ marginRight: 12 }}
    />
  );
}
