import type { AppDispatch } from '@/app/store';
import { type NotesSubject, openNotes } from '@/logging/editedNotes';
import { saveValue } from '@/logging/saveValue';

/** Notes take the place of the keypad. What was typed there is kept. */
export const writeNotes = (subject: NotesSubject) => (dispatch: AppDispatch) => {
  dispatch(saveValue());
  dispatch(openNotes(subject));
};
