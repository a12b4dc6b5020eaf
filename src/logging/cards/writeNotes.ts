import type { AppDispatch } from '@/app/store';
import { type NotesSubject, openNotes } from '@/logging/editedNotes';
import { saveValue } from '@/logging/saveValue';

/** Opens the field for notes in place of the keypad. The value that was being typed there is kept. */
export const writeNotes = (subject: NotesSubject) => (dispatch: AppDispatch) => {
  dispatch(saveValue());
  dispatch(openNotes(subject));
};
