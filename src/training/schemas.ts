import { SETS } from './sets';
import type {
  TrainingBlock,
  TrainingBlockTree,
  TrainingExercise,
  TrainingSession,
  TrainingSessionTree,
} from './trainingTransform';

type ById<T> = { [id: number]: T };

export type BlockRecords = { blocks: ById<TrainingBlock>; exercises: ById<TrainingExercise> };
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

type SavedField = Exclude<
  keyof TrainingSession | keyof TrainingBlock | keyof TrainingExercise,
  'id' | 'saved'
>;

/** What a person changes and a save sends. A record is unsaved while one of these is news to the server. */
const SAVED_FIELDS: SavedField[] = [
  'completed',
  'notes',
  'rpe',
  'completionDuration',
  'startedAt',
  'endedAt',
  'postToFeed',
  'leaderboardValue',
  'rx',
  'isMetric',
  'instanceSetCount',
  ...SETS.flatMap(
    (set) => [`param_1_data_${set}`, `param_2_data_${set}`, `param_${set}_made`] satisfies SavedField[],
  ),
];

type SavedRecord = TrainingSession | TrainingBlock | TrainingExercise;

/** The keypad writes numbers as texts, and an emptied field is missing, null or "". */
const isSameValue = (a: unknown, b: unknown) => a === b || String(a ?? '') === String(b ?? '');

/** The next version of a stored record, marked unsaved when it holds what the server has not heard. */
export function successor<T extends SavedRecord>(stored: T, next: T): T {
  const [before, after] = [stored, next] as { [field in SavedField]?: unknown }[];
  const isKnown = SAVED_FIELDS.every((field) => isSameValue(before[field], after[field]));
  return { ...next, saved: stored.saved && next.saved && isKnown };
}

/** The record with the changes laid over it, and `saved` as it then stands. */
export const completeAssign = <T extends SavedRecord>(stored: T, changes: Partial<T>): T =>
  successor(stored, { ...stored, ...changes });

/** The server's new copy of a record, with the values that the stored one has. */
export function withValuesOf<T extends SavedRecord>(loaded: T, stored: T): T {
  const [kept, values] = [{}, stored] as { [field in SavedField]?: unknown }[];
  for (const field of SAVED_FIELDS) if (field in values) kept[field] = values[field];
  return { ...loaded, ...kept, saved: stored.saved };
}
