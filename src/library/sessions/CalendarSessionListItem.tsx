/*
 * Shows a session from the calendar as a list item that can be opened, copied to another day or
 * saved as a template. Saving leads over to the templates, sends changes that are still waiting,
 * has the server make the template, and adds the reply to the list of templates.
 */
import { formatDay } from '@/common/dates';
import { useBusy } from '@/common/useBusy';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { type OwnSessionReply, saveAsTemplate } from '@/library/api';
import { trackLibraryAction } from '@/library/trackLibraryAction';
import { keepWorkouts } from '@/planning/loading';
import { sendBeforeCopy } from '@/planning/writing/changeBlocks';
import { SessionListItem } from './SessionListItem';
import type { SessionTemplates } from './useSessionTemplates';

type CalendarSessionListItemProps = {
  session: OwnSessionReply;
  showTemplates: () => void;
  addTemplate: SessionTemplates['add'];
};

/** A session that stands on the person's own calendar. */
export function CalendarSessionListItem({
  session: { id, date, teamId, workout },
  showTemplates,
  addTemplate,
}: CalendarSessionListItemProps) {
  const dispatch = useAppDispatch();
  const { isBusy, run } = useBusy();

  // The templates come into view first, so the person sees the new one arrive. Pending changes
  // have to go out before the copy, because the server copies by id from what it has. If they
  // cannot be sent, that error takes the place of the reply and no copy is requested. Awaiting
  // `addTemplate` keeps the item busy until the list has it.
  const save = () =>
    run(async () => {
      showTemplates();
      const notSent = await dispatch(sendBeforeCopy());
      const { data, error } = notSent ? { error: notSent } : await saveAsTemplate(workout.id);
      if (error) return dispatch(reportFailure('Template Not Saved', error));
      trackLibraryAction('Template 3-dot Menu', 'Save as Template');
      await addTemplate(data);
    });

  // A circuit contributes its title, or nothing if it has none; any other set contributes the
  // titles of its exercises. `flatMap` removes the empty arrays.
  return (
    <SessionListItem
      workoutId={workout.id}
      title={workout.title}
      date={formatDay(date, 'doneShort')}
      contents={(workout.workoutSets ?? []).flatMap(
        ({ isCircuit, circuitTitle, workoutSetExercises = [] }) =>
          isCircuit ? (circuitTitle ?? []) : workoutSetExercises.map(({ exercise }) => exercise.title),
      )}
      addition={{ kind: 'copy', programWorkoutId: id, calendarId: teamId }}
      onOpen={() => dispatch(keepWorkouts([workout]))}
      isBusy={isBusy}
      menu={[{ name: 'Save as Template', action: save }]}
    />
  );
}
