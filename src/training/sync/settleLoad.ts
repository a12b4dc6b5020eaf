import type { RootState } from '@/app/store';
import { selectLoggingPage, selectOpenSession } from '@/logging/openSession';
import { tellOfReplacedNotes } from '../laterNotes';
import { find, type Lookup } from '../lookup';
import { isOutdated, type Kind, noteLoad, wasSavedSince } from '../moments';
import { flattenSessions, type SessionRecords, withValuesOf } from '../schemas';
import type { TrainingState } from '../training';
import type { TrainingBlock, TrainingSession, TrainingSessionTree } from '../trainingTransform';
import { newMaxesSince, tellOfNewMaxes, withLoadsOf } from '../workingMaxes';
import { withSetsOf } from './withSetsOf';

/**
 * What to store of sessions that have just been loaded. Each record holds a plan and a log, and sometimes the stored one is
 * better than the server's answer:
 *
 * - The stored plan stands while a coach works on it, and while the person logs there: nothing moves under their hands.
 * - The stored log stands if it was saved after the load was asked for: the answer may be from before.
 *
 * Values that the server has yet to hear are not judged here. `replaceRecords` keeps them, whatever comes.
 */
export function settleLoad(
  trees: TrainingSessionTree[],
  askedAt: number,
  state: RootState,
  { isAskedFor = false } = {},
): SessionRecords {
  const { training } = state;
  const loaded = flattenSessions(trees);
  const maxes = newMaxesSince(askedAt, state);
  for (const [id, exercise] of Object.entries(loaded.exercises))
    loaded.exercises[Number(id)] = maxes.reduce(withLoadsOf, exercise);
  tellOfNewMaxes(loaded, training);

  // What the person has asked for may change the page that they are at.
  const page = isAskedFor ? undefined : selectPageInUse(state, askedAt);
  const cell = isAskedFor ? null : state.editedCell;
  const typedExercise = cell && 'exerciseId' in cell ? cell.exerciseId : undefined;
  const typedScore = cell && 'blockId' in cell ? cell.blockId : undefined;

  function settle<T extends { id: number; sessionId?: number }>(
    kind: Kind,
    records: { readonly [id: number]: T },
    lookup: Lookup<T>,
    inUse: (number | undefined)[],
    combine: (plan: T, log: T) => T,
  ) {
    const settled = { ...records };
    for (const record of Object.values(records)) {
      const { id, sessionId = id } = record;
      const stored = find(lookup, id);
      if (!stored) continue;
      // The answer to a later load is stored already.
      const isOld = isOutdated(sessionId, askedAt);
      const keepsLog = isOld || wasSavedSince(askedAt, kind, id);
      const keepsPlan =
        isOld ||
        loaded.sessions[sessionId]?.isUnpublished ||
        inUse.includes(id) ||
        // The same number means something else once an exercise is planned in seconds, not in pounds.
        (kind === 'Exercise' && keepsLog);
      if (keepsPlan && keepsLog) settled[id] = stored;
      else if (keepsPlan) settled[id] = combine(stored, record);
      else if (keepsLog) settled[id] = combine(record, stored);
    }
    return settled;
  }

  const news = {
    exercises: settle(
      'Exercise',
      loaded.exercises,
      training.exerciseLookup,
      [typedExercise, ...(page?.exercises ?? [])],
      (plan, log) => withSetsOf(plan, log, log.id === typedExercise),
    ),
    blocks: settle('Block', loaded.blocks, training.blockLookup, [typedScore, page?.id], (plan, log) =>
      log.id === typedScore ? plan : withValuesOf(plan, log),
    ),
    sessions: settle('Session', loaded.sessions, training.sessionLookup, [], (plan, log) => ({
      ...withValuesOf(plan, log),
      dateString: log.dateString,
      title: log.title,
    })),
  };
  for (const { id } of Object.values(loaded.sessions)) if (!isOutdated(id, askedAt)) noteLoad(id, askedAt);
  tellOfReplacedNotes(news, training);

  const open = isAskedFor ? undefined : selectOpenSession(state);
  const session = open && news.sessions[open.id];
  if (session) {
    const blocks = page ? keepPage(page, session.blocks, open, loaded, training) : session.blocks;
    news.sessions[open.id] = { ...session, blocks, dateString: open.dateString };
  }
  return news;
}

/** The block that the person logs in. If they have only just turned to its page, what has changed may still show there. */
function selectPageInUse(state: RootState, askedAt: number) {
  const { training, openSession, editedCell, editedNotes } = state;
  const page = selectLoggingPage(state);
  const isInUse = openSession && (openSession.turnedAt < askedAt || editedCell || editedNotes);
  return isInUse && typeof page === 'number' ? find(training.blockLookup, page) : undefined;
}

/** The blocks of the open session, with the one that the person logs in, even if somebody has deleted it. */
function keepPage(
  page: TrainingBlock,
  blocks: number[],
  open: TrainingSession,
  loaded: SessionRecords,
  { exerciseLookup }: TrainingState,
) {
  const shown = page.exercises.flatMap((id) => find(exerciseLookup, id) ?? []);
  // The sets of an exercise that somebody has deleted or swapped come in a new block. The open page shows them already, so
  // that block waits until the page is turned.
  const isShownHere = (id: number) =>
    shown.some((exercise) => {
      const isElsewhere = loaded.exercises[exercise.id]?.exerciseId !== exercise.exerciseId;
      return exercise.id === id || (isElsewhere && exercise.exerciseId === loaded.exercises[id]?.exerciseId);
    });
  const kept = blocks.filter((id) => {
    const ids = loaded.blocks[id]?.exercises ?? [];
    return open.blocks.includes(id) || ids.length === 0 || !ids.every(isShownHere);
  });
  if (!kept.includes(page.id)) kept.splice(open.blocks.indexOf(page.id), 0, page.id);
  return kept;
}
