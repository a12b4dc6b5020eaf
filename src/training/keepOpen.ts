import type { RootState } from '@/app/store';
import { selectLoggingPage, selectOpenSession } from '@/logging/openSession';
import { isExerciseComplete } from './completion';
import { inChosenUnit } from './loaded';
import { find } from './lookup';
import { type SessionRecords, withValuesOf } from './schemas';
import { PARAMS, SETS, type SetFields } from './sets';
import type { TrainingExercise } from './trainingTransform';

/**
 * What a load has brought, when one of its sessions is open: the others' sets show, but nothing moves under the person's
 * hands. The day stays, and on the page that they are at so do the exercises and their planned values, also when somebody
 * has taken them out. With the next page comes what is new.
 */
export function keepOpen(loaded: SessionRecords, askedAt: number, state: RootState): SessionRecords {
  const open = selectOpenSession(state);
  const news = open && loaded.sessions[open.id];
  if (!news || !state.openSession) return loaded;
  const session = { ...news, dateString: open.dateString };
  const sessions = { ...loaded.sessions, [open.id]: session };

  const { training, editedCell, editedNotes, openSession } = state;
  const page = selectLoggingPage(state);
  const block = typeof page === 'number' ? find(training.blockLookup, page) : undefined;
  // Who has only just turned to it gets it as it is now.
  const hasSettled = openSession.turnedAt < askedAt || editedCell !== null || editedNotes !== null;
  if (!block || !hasSettled) return { ...loaded, sessions };

  const exercises = { ...loaded.exercises };
  for (const id of block.exercises) {
    const shown = find(training.exerciseLookup, id);
    if (shown) exercises[id] = withSetsOf(shown, loaded.exercises[id]);
  }
  // What was logged in a deleted block comes back in a new one.
  const isShownHere = (id: number) => {
    const ids = loaded.blocks[id]?.exercises ?? [];
    return ids.length > 0 && ids.every((exerciseId) => block.exercises.includes(exerciseId));
  };
  if (!news.blocks.includes(block.id)) {
    const others = news.blocks.filter((id) => !isShownHere(id));
    const place = open.blocks.indexOf(block.id);
    session.blocks = [...others.slice(0, place), block.id, ...others.slice(place)];
  }
  const blocks = { ...loaded.blocks, [block.id]: withValuesOf(block, loaded.blocks[block.id] ?? block) };
  return { sessions, blocks, exercises };
}

/** An exercise as the person sees it, with what was logged in it elsewhere. */
function withSetsOf(shown: TrainingExercise, loaded?: TrainingExercise): TrainingExercise {
  if (
    loaded?.exerciseId !== shown.exerciseId ||
    PARAMS.some((param) => loaded[`param_${param}_type`] !== shown[`param_${param}_type`])
  )
    return shown;
  const news = inChosenUnit(loaded, shown);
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
  const exercise = { ...shown, ...sets, instanceSetCount: lastSet, notes: news.notes };
  return { ...exercise, completed: isExerciseComplete({ ...exercise, completed: news.completed }) };
}
