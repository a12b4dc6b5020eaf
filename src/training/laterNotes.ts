import { showAlert } from '@/platform/windows/dialog';
import { onQuietMoment } from '@/platform/windows/occupation';
import { find, type Lookup } from './lookup';
import type { SessionRecords } from './schemas';
import type { TrainingState } from './training';

type Noted = { notes?: string | null };

const QUIET_MS = 1000;

/** When two people write the same notes, the later text stays. Whoever wrote the other one is told, and shown it again. */
export function tellOfLaterNotes({ notes: lost }: Noted, { notes: standing }: Noted = {}) {
  if (!lost || standing === undefined) return;
  const stopWaiting = onQuietMoment(() => {
    stopWaiting();
    const later = standing ? `There is a later text:\n“${standing}”` : 'They have been deleted since.';
    showAlert('Your Notes Were Replaced', `${later}\n\nYours were:\n“${lost}”`);
  }, QUIET_MS);
}

/** The same for notes that were saved before: a load may bring others that no longer contain them. */
export function tellOfReplacedNotes(
  { sessions, blocks, exercises }: SessionRecords,
  training: TrainingState,
) {
  const compare = <T extends Noted & { saved: boolean; writtenNotes?: string }>(
    loaded: { [id: number]: T },
    lookup: Lookup<T>,
  ) => {
    for (const [id, { notes }] of Object.entries(loaded)) {
      const stored = find(lookup, Number(id));
      const written = stored?.saved && stored.writtenNotes;
      if (written && !notes?.includes(written)) tellOfLaterNotes({ notes: written }, { notes: notes ?? '' });
    }
  };
  compare(sessions, training.sessionLookup);
  compare(blocks, training.blockLookup);
  compare(exercises, training.exerciseLookup);
}
