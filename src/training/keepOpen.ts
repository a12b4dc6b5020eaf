import type { RootState } from '@/app/store';
import { selectLoggingPage, selectOpenSession } from '@/logging/openSession';
import { isExerciseComplete } from './completion';
import { inChosenUnit, inUnit } from './loaded';
import { find } from './lookup';
import { type SessionRecords, withValuesOf } from './schemas';
import { PARAMS, SETS, type SetFields } from './sets';
import type { TrainingExercise } from './trainingTransform';

/**
 * What a load has brought, for somebody who is logging: the others' sets show, but nothing moves under the person's hands.
 * The exercise that is typed in stays, and so do the day of the open session and the page that the person is at, with the
 * planned values in it, also when somebody has taken it out. With the next page comes what is new.
 */
export function keepOpen(loaded: SessionRecords, askedAt: number, state: RootState): SessionRecords {
  const { training, editedCell, editedNotes, openSession } = state;
  const exercises = { ...loaded.exercises };
  const typedInId = editedCell && 'exerciseId' in editedCell ? editedCell.exerciseId : undefined;
  const hold = (id: number) => {
    const shown = find(training.exerciseLookup, id);
    if (shown) exercises[id] = withSetsOf(shown, loaded.exercises[id], id === typedInId);
  };
  if (typedInId !== undefined && typedInId in exercises) hold(typedInId);

  const open = selectOpenSession(state);
  const news = open && loaded.sessions[open.id];
  if (!news || !openSession) return { ...loaded, exercises };
  const session = { ...news, dateString: open.dateString };
  const sessions = { ...loaded.sessions, [open.id]: session };

  const page = selectLoggingPage(state);
  const block = typeof page === 'number' ? find(training.blockLookup, page) : undefined;
  // A page that was only just turned to is shown as it is now.
  const hasSettled = openSession.turnedAt < askedAt || editedCell !== null || editedNotes !== null;
  if (!block || !hasSettled) return { ...loaded, exercises, sessions };

  block.exercises.forEach(hold);
  // When somebody deletes or swaps an exercise, what was logged in it comes in a new block. This page shows it already.
  const isShownHere = (id: number) =>
    block.exercises.some((shownId) => {
      const shown = find(training.exerciseLookup, shownId);
      const there = loaded.exercises[shownId];
      // One that was saved since the load was asked for comes as it is stored, and may be swapped, too.
      const maybeSwapped = there === shown || there?.exerciseId !== shown?.exerciseId;
      return shownId === id || (maybeSwapped && loaded.exercises[id]?.exerciseId === shown?.exerciseId);
    });
  session.blocks = news.blocks.filter((id) => {
    const ids = loaded.blocks[id]?.exercises ?? [];
    return open.blocks.includes(id) || ids.length === 0 || !ids.every(isShownHere);
  });
  if (!news.blocks.includes(block.id)) session.blocks.splice(open.blocks.indexOf(block.id), 0, block.id);
  // Its unit, too: the score that is typed in has one already.
  const isScoreOpen = editedCell && 'blockId' in editedCell && editedCell.blockId === block.id;
  const scored = (!isScoreOpen && loaded.blocks[block.id]) || block;
  const blocks = { ...loaded.blocks, [block.id]: withValuesOf(block, scored) };
  return { sessions, blocks, exercises };
}

/**
 * An exercise as the person sees it, with what was logged in it elsewhere. It goes along when the account's unit has
 * changed, unless the person types in it, or has chosen its unit.
 */
export function withSetsOf(
  stored: TrainingExercise,
  loaded: TrainingExercise | undefined,
  isTypedIn = false,
): TrainingExercise {
  if (
    loaded?.exerciseId !== stored.exerciseId ||
    PARAMS.some((param) => loaded[`param_${param}_type`] !== stored[`param_${param}_type`])
  )
    return stored;
  const news = isTypedIn ? inUnit(loaded, stored.isMetric) : inChosenUnit(loaded, stored);
  const shown = inUnit(stored, news.isMetric);
  const sets: SetFields = {};
  let lastSet = shown.instanceSetCount;
  for (const set of SETS) {
    const key = `param_${set}_made` as const;
    const made = Number(news[key] ?? 0);
    if (made !== Number(shown[key] ?? 0)) sets[key] = made;
    if (made === 0) continue;
    lastSet = Math.max(lastSet, set);
    for (const param of PARAMS) sets[`param_${param}_data_${set}`] = news[`param_${param}_data_${set}`];
  }
  const { startedMetric } = isTypedIn ? stored : news;
  const exercise = { ...shown, ...sets, startedMetric, instanceSetCount: lastSet, notes: news.notes };
  return { ...exercise, completed: isExerciseComplete({ ...exercise, completed: news.completed }) };
}
