/*
 * Turns a session and the lookups of its blocks and exercises into a flat record for usage
 * tracking.
 */
import { countStartedBlocks } from '@/training/completion';
import { find } from '@/training/lookup';
import { getLength } from '@/training/sessionLength';
import type { TrainingState } from '@/training/training';
import type { TrainingSession } from '@/training/trainingTransform';

/** What usage events tell of a session. */
export function generateSessionEventPayload(
  session: TrainingSession,
  { blockLookup, exerciseLookup }: Pick<TrainingState, 'blockLookup' | 'exerciseLookup'>,
) {
  // Progress counts started blocks, not finished ones: 1 of 4 gives 25. The divisor is at least 1,
  // so a session without blocks doesn't divide by zero. The length is cut to whole units of 60, so
  // 119 gives 1, and a block that isn't in the lookup adds no exercises.
  const { blocks } = session;
  return {
    teamPrescribedId: session.teamId,
    dateSessionPrescribed: session.dateString,
    programWorkoutId: session.programWorkoutId,
    percentCompleted:
      (100 * countStartedBlocks(session, blockLookup, exerciseLookup)) / Math.max(1, blocks.length),
    trainingTime: Math.trunc((getLength(session) ?? 0) / 60),
    notes: session.notes,
    blockCount: blocks.length,
    exerciseCount: blocks.reduce((count, id) => count + (find(blockLookup, id)?.exercises.length ?? 0), 0),
    notesPublic: session.publicNotes,
    intensity: session.rpe,
  };
}
