/*
 * Checks what counts as started and as done, for blocks and for whole sessions. Each case
 * describes blocks as the server would send them; `read` takes them through the real deserializing
 * and flattening, then asks the completion functions. On the way it compares their answer with the
 * set totals of `processSession`, so every case also guards the agreement of the two.
 */
import { processSession } from '@/analytics/sessionTotals';
import { countStartedBlocks, isBlockComplete, isSessionComplete } from './completion';
import { merge } from './lookup';
import { flattenSessions } from './schemas';
import { sessionPayload } from './testing';
import { TrainingTransform } from './trainingTransform';

type Payload = Parameters<typeof sessionPayload>[0];
/**
 * Cases leave out the block's id, because `read` numbers the blocks itself: 10, 20 and so on.
 */
type Block = Omit<Payload['blocks'][number], 'id'>;

/** How many blocks of the session are started, how many are done, and whether the session is. */
function read(blocks: Block[], saved?: Payload['saved']) {
  const numbered = blocks.map((block, index) => ({ ...block, id: 10 * (index + 1) }));
  const payload = sessionPayload({ id: 1, saved, blocks: numbered });
  const records = flattenSessions(TrainingTransform.deserializeSessions([payload]));
  const [session] = Object.values(records.sessions);
  // In the order that the completion functions and `processSession` take them: blocks, then
  // exercises. `as const` makes it a tuple, which can be spread into their parameters.
  const lookups = [merge({}, records.blocks), merge({}, records.exercises)] as const;
  const done = Object.values(records.blocks).filter((block) => isBlockComplete(block, lookups[1]));
  // The dots above the pages of a session are filled by its sets: they must not say otherwise.
  const totals = Object.values(processSession(session, ...lookups).blocks);
  // Compares how many blocks are full, not which ones.
  expect(totals.filter(({ completedSets, totalSets }) => completedSets === totalSets)).toHaveLength(
    done.length,
  );
  return [countStartedBlocks(session, ...lookups), done.length, isSessionComplete(session, ...lookups)];
}

/**
 * The exercises have different ids so that two of them in one session stay separate records in the
 * lookup.
 */
const open = { id: 100 };
const partly = { id: 200, param_1_made: 1 };
/**
 * All three sets are marked, the second with 2 where the others have 1. Either mark counts as
 * logged.
 */
const done = { id: 300, param_1_made: 1, param_2_made: 2, param_3_made: 1 };
/**
 * Without sets, the exercise's own `completed` decides.
 */
const tick = { id: 400, no_sets: 1 as const, param_count: 0 };
const scored = (test_data_1: string | number | null) => ({ is_test: true, test_type: 3, test_data_1 });
/**
 * Logged as a whole: its exercise stays open in every case, and the block can be done all the
 * same.
 */
const circuit = { plain_text: true, exercises: [open] };

// Expected are the started blocks, the done blocks and whether the session is complete. With
// `param_1_data_4` the exercise shows a fourth set that has no mark, so its block is started but
// not done: 1, 0, false. A score of "0.00" or "0" counts as none. A ticked circuit that lacks its
// score is still started, through the tick, but no longer done. An empty session is complete only
// if it was finished itself.
test.each<[string, Block[], Payload['saved'], [number, number, boolean]]>([
  ['nothing in it', [], {}, [0, 0, false]],
  ['nothing in it, and finished', [], { completed: true }, [0, 0, true]],
  ['nothing logged', [{ exercises: [open] }], {}, [0, 0, false]],
  ['a set open', [{ exercises: [done] }, { exercises: [partly] }], {}, [2, 1, false]],
  ['a set open, and finished', [{ exercises: [partly] }], { completed: true }, [1, 0, true]],
  ['all sets made or missed', [{ exercises: [done] }], {}, [1, 1, true]],
  [
    'a set more than planned, still open',
    [{ exercises: [{ ...done, param_1_data_4: 5 }] }],
    {},
    [1, 0, false],
  ],
  ['one exercise of a superset left out', [{ exercises: [done, open] }], {}, [1, 0, false]],
  ['a tick left out', [{ exercises: [tick] }], {}, [0, 0, false]],
  ['a tick', [{ exercises: [{ ...tick, completed: true }] }], {}, [1, 1, true]],
  [
    'a block that was done before its exercise was replaced',
    [{ completed: true, exercises: [open] }],
    {},
    [0, 0, false],
  ],
  ['a score to go for', [{ ...scored('0.00'), exercises: [done] }], {}, [1, 0, false]],
  ['a score of zero', [{ ...scored('0'), exercises: [open] }], {}, [0, 0, false]],
  ['a score, and its sets open', [{ ...scored('12.50'), exercises: [open] }], {}, [1, 0, false]],
  ['a score and all sets', [{ ...scored(12.5), exercises: [done] }], {}, [1, 1, true]],
  ['a circuit', [circuit], {}, [0, 0, false]],
  ['a circuit that was ticked off', [{ ...circuit, completed: true }], {}, [1, 1, true]],
  ['a circuit with its score', [{ ...circuit, ...scored(7), completed: true }], {}, [1, 1, true]],
  [
    'a ticked circuit that has got a score since',
    [{ ...circuit, ...scored(null), completed: true }],
    {},
    [1, 0, false],
  ],
])('a session with %s', (_case, blocks, saved, expected) => {
  expect(read(blocks, saved)).toEqual(expected);
});
