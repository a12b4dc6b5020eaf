import type { AppDispatch, RootState } from '@/app/store';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { updateBlock, updateExerciseAction } from '@/training/editing';
import { find } from '@/training/lookup';

const ACTIONS = {
  NOTES_OPENED: 'notes-opened',
  NOTES_TYPED: 'notes-typed',
  NOTES_KEPT: 'notes-kept',
  NOTES_CLOSED: 'notes-closed',
} as const;

/** Notes belong to an exercise or, for a circuit, to the whole block. */
export type NotesSubject = { exerciseId: number } | { blockId: number };

type EditedNotes = {
  subject: NotesSubject;
  text: string;
  /** The text as it was opened or last saved. While it is still the same, there is nothing to save. */
  before: string;
};

type Action =
  | { type: typeof ACTIONS.NOTES_OPENED; subject: NotesSubject; text: string }
  | { type: typeof ACTIONS.NOTES_TYPED; text: string }
  | { type: typeof ACTIONS.NOTES_KEPT | typeof ACTIONS.NOTES_CLOSED };

/** The notes that are being written, as typed so far. */
export function editedNotes(state: EditedNotes | null = null, action: Action): EditedNotes | null {
  switch (action.type) {
    case ACTIONS.NOTES_OPENED:
      return { subject: action.subject, text: action.text, before: action.text };
    case ACTIONS.NOTES_TYPED:
      return state && { ...state, text: action.text };
    case ACTIONS.NOTES_KEPT:
      return state && { ...state, before: state.text };
    case ACTIONS.NOTES_CLOSED:
      return null;
    default:
      return state;
  }
}

const readNotes = ({ training }: RootState, subject: NotesSubject) =>
  'blockId' in subject
    ? find(training.blockLookup, subject.blockId)?.notes
    : find(training.exerciseLookup, subject.exerciseId)?.notes;

/** Starts from the notes as they are now. Others that are open are saved first. */
export const openNotes = (subject: NotesSubject) => (dispatch: AppDispatch, getState: () => RootState) => {
  dispatch(saveNotes());
  dispatch({ type: ACTIONS.NOTES_OPENED, subject, text: readNotes(getState(), subject) ?? '' });
};

export const typeNotes = (text: string) => ({ type: ACTIONS.NOTES_TYPED, text });

/** Saves what was typed and ends the writing: for every way out of it. */
export const saveNotes = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  const { editedNotes } = getState();
  if (!editedNotes) return;
  const saving = dispatch(keepNotes());
  dispatch({ type: ACTIONS.NOTES_CLOSED });
  if ('blockId' in editedNotes.subject) {
    EventTrackingService.track('LoggingView-Circuit-CommentMade', { notes: editedNotes.text });
  } else EventTrackingService.track('ExerciseCommentMade');
  await saving;
};

/** Saves what was typed and leaves the notes open: when the app is left, nobody knows whether it comes back. */
export const keepNotes = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  const { editedNotes } = getState();
  if (!editedNotes) return;
  const { subject, text: notes, before } = editedNotes;
  if (notes === before) return;
  dispatch({ type: ACTIONS.NOTES_KEPT });
  await dispatch(
    'blockId' in subject
      ? updateBlock({ id: subject.blockId, notes })
      : updateExerciseAction({ id: subject.exerciseId, notes }),
  );
};
