import { countStartedBlocks } from '@/training/completion';
import { find } from '@/training/lookup';
import type { TrainingState } from '@/training/training';
import type { TrainingSession } from '@/training/trainingTransform';

/** What usage events tell of a session. */
export function generateSessionEventPayload(
  session: TrainingSession,
  { blockLookup, exerciseLookup }: Pick<TrainingState, 'blockLookup' | 'exerciseLookup'>,
) {
  const { blocks, startedAt, endedAt } = session;
  return {
    teamPrescribedId: session.teamId,
    dateSessionPrescribed: session.dateString,
    programWorkoutId: session.programWorkoutId,
    percentCompleted:
      (100 * countStartedBlocks(session, blockLookup, exerciseLookup)) / Math.max(1, blocks.length),
    trainingTime: startedAt && endedAt ? Math.trunc((endedAt - startedAt) / 60) : 0,
    notes: session.notes,
    blockCount: blocks.length,
    exerciseCount: blocks.reduce((count, id) => count + (find(blockLookup, id)?.exercises.length ?? 0), 0),
    notesPublic: session.publicNotes,
    intensity: session.rpe,
  };
}
