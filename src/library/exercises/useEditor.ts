import { reloadWeeksFrom } from '@/calendar/day/reloadDays';
import { useBusy } from '@/common/useBusy';
import { alertFailure } from '@/core/feedback';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { Answer } from '@/core/server/ask';
import type { ExerciseListItem } from '@/library/api';
import { showAlert } from '@/platform/windows/dialog';
import { confirmDeleteThenDelete, type ItemSource, showSavedItem, trackItem } from './itemChanges';

export type Editor = ReturnType<typeof useEditor>;

/** A window with a form for an exercise or a circuit: it stays, with all that was typed, until that is saved or given up. */
export function useEditor(
  source: ItemSource,
  close: () => void,
  onSaved: (item: ExerciseListItem) => void,
  onDeleted: (item: ExerciseListItem) => void = () => {},
) {
  const dispatch = useAppDispatch();
  const openDay = useAppSelector(({ calendarDates }) => calendarDates.selectedDate);
  const { isBusy, run } = useBusy();
  return {
    source,
    isSaving: isBusy,

    save: (kind: 'exercise' | 'circuit', isNew: boolean, send: () => Promise<Answer<ExerciseListItem>>) =>
      run(async () => {
        const { data, error } = await send();
        if (error) {
          const deed = isNew ? 'creating' : 'updating';
          return alertFailure(`There was an error in ${deed} your ${kind}.`, error);
        }
        trackItem(isNew ? 'Created' : 'Updated', data, source);
        showSavedItem(data, isNew);
        // Sessions show the item's name, too, which may be new.
        if (!isNew) dispatch(reloadWeeksFrom(openDay));
        onSaved(data);
        close();
      }),

    /** What is being saved or deleted can't be called off any more. */
    discard() {
      if (isBusy) return;
      showAlert('Discard Changes?', 'You will lose your changes.', [
        { text: 'No', style: 'cancel' },
        { text: "Yes, I'm sure", onPress: close },
      ]);
    },

    /** Deletes the item and closes the form, without asking whether to discard the changes. */
    remove: (item: ExerciseListItem) =>
      confirmDeleteThenDelete(item, source, run, () => {
        onDeleted(item);
        close();
      }),
  };
}
