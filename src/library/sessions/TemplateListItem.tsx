/*
 * Connects one template in the store to the general session row, supplying its title, contents and
 * menu. Edit only navigates, while duplicate and delete go to the server inside `run` and then
 * hand the result to the shared `templates`, which changes the list and loads it again. Both
 * record their menu event only after success.
 */
import { useNavigation } from '@react-navigation/native';
import { useWorkoutSetsLookup } from '@/calendar/planned/useWorkoutSetsLookup';
import { isDeepEqual } from '@/common/equality';
import { useBusy } from '@/common/useBusy';
import { alertFailure, reportFailure } from '@/core/feedback';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { deleteWorkoutTemplate, duplicateWorkoutTemplate } from '@/library/api';
import type { LibraryNavigation } from '@/library/routes';
import { trackLibraryAction } from '@/library/trackLibraryAction';
import { useWorkoutLookup } from '@/planning/ProgramWorkoutContext';
import { sendBeforeCopy } from '@/planning/writing/changeBlocks';
import { showAlert } from '@/platform/windows/dialog';
import { SessionListItem } from './SessionListItem';
import type { SessionTemplates } from './useSessionTemplates';

type TemplateListItemProps = { workoutId: number; templates: SessionTemplates };

/** A template, as the editor left it. */
export function TemplateListItem({ workoutId, templates }: TemplateListItemProps) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<LibraryNavigation>();
  const workout = useWorkoutLookup(workoutId);
  const contents = useContents(workoutId);
  const { isBusy, run } = useBusy();
  // A template that is not in the store draws nothing. The hooks have to stay above this return,
  // because React needs the same ones to run on each render.
  if (!workout) return null;

  // Shared by the row's `edit` prop and the menu, which adds its own tracking.
  const edit = () => navigation.navigate('EditSessionTemplate', { workoutId });

  const duplicate = () =>
    run(async () => {
      // Has to finish before the copy is requested. A truthy result is a failure: it takes the
      // place of the server's answer, so no copy is requested and the failure is reported below.
      const notSent = await dispatch(sendBeforeCopy());
      const { data, error } = notSent ? { error: notSent } : await duplicateWorkoutTemplate(workoutId);
      if (error) {
        dispatch(reportFailure('Template Not Duplicated', error));
        // The copy may have been made all the same, and only the answer was lost.
        return templates.load();
      }
      trackMenu('Duplicate');
      // Puts the copy at the top of the list at once, then waits for the list to load again, so
      // the work given to `run` lasts until then.
      await templates.add(data);
    });

  const remove = () =>
    run(async () => {
      const { error } = await deleteWorkoutTemplate(workoutId);
      // It is gone already, as it should be.
      if (error && error.reason !== 'gone') {
        // Leaves before the list is touched, so the row stays when the template could not be
        // deleted.
        return alertFailure('There was an error in deleting your template.', error);
      }
      trackMenu('Delete');
      // Takes the id out at once and then reloads, so the row disappears even if that reload
      // fails.
      await templates.remove(workoutId);
    });

  return (
    <SessionListItem
      workoutId={workoutId}
      title={workout.title}
      contents={contents}
      addition={{ kind: 'template', workoutId }}
      edit={edit}
      isBusy={isBusy}
      menu={[
        {
          name: 'Edit',
          action() {
            edit();
            trackMenu('Edit');
          },
        },
        { name: 'Duplicate', action: duplicate },
        {
          name: 'Delete',
          isDestructive: true,
          // Choosing Delete only asks. The request starts from the second button, and "No" has no
          // handler.
          action: () =>
            showAlert('Delete template?', 'You will no longer be able to use this template.', [
              { text: 'No', style: 'cancel' },
              { text: "Yes, I'm sure", onPress: remove },
            ]),
        },
      ]}
    />
  );
}

const trackMenu = (action: string) => trackLibraryAction('Template 3-dot Menu', action);

/** The names of its circuits and exercises. */
function useContents(workoutId: number) {
  // A plain text set gives its circuit title, any other set the titles of its exercises. A missing
  // title becomes `[]`, which `flatMap` drops, so no gaps appear in the joined text.
  const { workoutSets } = useWorkoutSetsLookup(useWorkoutLookup(workoutId));
  // The selector builds a new array each time it runs. Comparing by content keeps unrelated store
  // changes from drawing the row again.
  return useAppSelector(
    ({ template }) =>
      workoutSets.flatMap(({ isPlainText, circuitTitle, workoutSetExercises }) =>
        isPlainText
          ? (circuitTitle ?? [])
          : workoutSetExercises.flatMap((id) => template.workoutSetExerciseLookup[id]?.title ?? []),
      ),
    isDeepEqual,
  );
}
