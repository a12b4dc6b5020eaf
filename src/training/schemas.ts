import { type DataKey, SETS } from './sets';
import type { RecordSaved } from './training';
import {
  type TrainingBlock,
  type TrainingBlockTree,
  type TrainingExercise,
  type TrainingSession,
  type TrainingSessionTree,
  weightInOtherUnit,
} from './trainingTransform';

type ById<T> = { [id: number]: T };

type BlockRecords = { blocks: ById<TrainingBlock>; exercises: ById<TrainingExercise> };
export type SessionRecords = BlockRecords & { sessions: ById<TrainingSession> };

/** Files the blocks and their exercises under their ids. */
export function flattenBlocks(trees: TrainingBlockTree[]): BlockRecords {
  const records: BlockRecords = { blocks: {}, exercises: {} };
  for (const block of trees) {
    for (const exercise of block.exercises) records.exercises[exercise.id] = exercise;
    records.blocks[block.id] = { ...block, exercises: block.exercises.map(({ id }) => id) };
  }
  return records;
}

/** Files the sessions and all they hold under their ids. */
export function flattenSessions(trees: TrainingSessionTree[]): SessionRecords {
  const sessions: ById<TrainingSession> = {};
  for (const session of trees) {
    sessions[session.id] = { ...session, blocks: session.blocks.map(({ id }) => id) };
  }
  return { sessions, ...flattenBlocks(trees.flatMap(({ blocks }) => blocks)) };
}

/** What a person changes and a save sends. */
const SAVED_FIELDS = [
  'completed',
  'notes',
  'rpe',
  'startedAt',
  'endedAt',
  'postToFeed',
  'leaderboardValue',
  'rx',
  'isMetric',
  'instanceSetCount',
  ...SETS.flatMap((set) => [`param_1_data_${set}`, `param_2_data_${set}`, `param_${set}_made`] as const),
] as const satisfies (keyof TrainingSession | keyof TrainingBlock | keyof TrainingExercise)[];

export type SavedField = (typeof SAVED_FIELDS)[number];

type Fields = { [field in SavedField]?: unknown };
type SavedRecord = TrainingSession | TrainingBlock | TrainingExercise;

/** The keypad writes numbers as texts, and an emptied field is missing, null or "". */
export const isSameValue = (a: unknown, b: unknown) => a === b || String(a ?? '') === String(b ?? '');

/** A set that is not done has a 0 or no flag at all: from one to the other nothing has changed. */
const isOpenStill = (field: SavedField, before: Fields, after: Fields) =>
  field.endsWith('_made') && !Number(before[field] ?? 0) && !Number(after[field] ?? 0);

const allAt = (moment: number, fields: SavedField[]) =>
  Object.fromEntries(fields.map((field) => [field, moment]));

/** When an exercise is shown in the other unit, all its weights are converted. That alone is no change to save. */
const isConverted = (field: SavedField, before: Fields, after: Fields) =>
  field.includes('_data_') &&
  before.isMetric !== after.isMetric &&
  Number(weightInOtherUnit(before as TrainingExercise, field as DataKey)) === Number(after[field]);

/**
 * The record with the changes laid over it that were entered at this moment, marked unsaved when it holds what the
 * server has not heard.
 */
export function completeAssign<T extends SavedRecord>(stored: T, changes: Partial<T>, moment: number): T {
  const next = { ...stored, ...changes };
  const [before, after]: Fields[] = [stored, next];
  const changed = SAVED_FIELDS.filter(
    (field) =>
      !isSameValue(before[field], after[field]) &&
      !isOpenStill(field, before, after) &&
      !isConverted(field, before, after),
  );
  if (stored.saved && next.saved && changed.length === 0) return confirmed(next);
  // Without a list of fields the whole record is unsaved.
  const isWhole = stored.saved ? changed.length === 0 : !stored.unsavedFields;
  const unsavedFields = isWhole ? undefined : [...new Set([...(stored.unsavedFields ?? []), ...changed])];
  const enteredAt = unsavedFields && { ...stored.enteredAt, ...allAt(moment, changed) };
  return { ...next, saved: false, unsavedFields, enteredAt };
}

/**
 * An exercise of which the server may have lost what was logged: all of that is to be sent again. It was not entered anew,
 * and gives way to whatever somebody else has entered.
 */
export function inDoubt(exercise: TrainingExercise): TrainingExercise {
  const unsavedFields = SAVED_FIELDS.filter((field) => {
    if (field.endsWith('_made')) return Number((exercise as Fields)[field]) > 0;
    return field in exercise && (field.startsWith('param_') || LOGGED_AS_A_WHOLE.includes(field));
  });
  // A copied `enteredAt` makes this a new entry for `save`: the answer to a call that is on its way does not confirm it.
  return { ...exercise, saved: false, unsavedFields, enteredAt: { ...exercise.enteredAt } };
}

const LOGGED_AS_A_WHOLE: SavedField[] = ['completed', 'instanceSetCount'];

/** What goes out together: the values of a set with its tick, and a score with its unit. */
const partOf = (field: SavedField) =>
  field === 'isMetric'
    ? 'leaderboardValue'
    : field.replace(/^param_(?:\d+_data_)?(\d+)(?:_made)?$/, 'set $1');

/** The record once the server has said yes to these fields of it, but for what somebody has entered later. */
export function confirmed<T extends SavedRecord>(
  { unsavedFields = [], enteredAt, ...record }: T,
  { stands, sentFields = unsavedFields }: Pick<RecordSaved, 'stands' | 'sentFields'> = {},
) {
  // Another tab of the browser may have sent the record, without values that it knew to be there already: with one part of a
  // set, such as its tick, the others count as sent, too.
  const sentParts = sentFields.map(partOf);
  const unsent = unsavedFields.filter((field) => !sentParts.includes(partOf(field)));
  const rest = unsent.length > 0 && { unsavedFields: unsent, enteredAt };
  const next = { ...record, ...stands, saved: !rest, ...rest };
  if (unsavedFields.includes('notes') && !unsent.includes('notes'))
    next.writtenNotes = stands?.notes === undefined ? (next.notes ?? '') : '';
  return next as T;
}

/** The server's copy of a record, with the values that the stored one has. */
export function withValuesOf<T extends SavedRecord>(
  loaded: T,
  stored: T,
  fields: readonly SavedField[] = SAVED_FIELDS,
): T {
  const { saved, unsavedFields, enteredAt } = stored;
  const [kept, values]: Fields[] = [{}, stored];
  for (const field of fields) if (field in values) kept[field] = values[field];
  return { ...loaded, ...kept, saved, ...(unsavedFields && { unsavedFields, enteredAt }) };
}

/** The server's new copy of a record, with the values of the stored one that it has not heard. */
export function withUnsavedOf<T extends SavedRecord>(loaded: T, stored: T): T {
  const [news, values]: Fields[] = [loaded, stored];
  // A score means something only with its unit: if the loaded record has another one, all values of the stored one stay.
  return withValuesOf(loaded, stored, news.isMetric === values.isMetric ? stored.unsavedFields : undefined);
}
