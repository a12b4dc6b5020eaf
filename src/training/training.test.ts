/*
 * Checks the `training` reducer, and the helpers that note and confirm unsaved fields, by what
 * they leave in the records. Payloads are deserialized, flattened and dispatched as loads, so a
 * case runs through the same reducer paths as real data. States are built by `after`, which starts
 * with one loaded session, and are mostly read back with `find`. The cases share the payload and
 * one exercise record, and rely on neither being changed in place.
 */
import { find } from './lookup';
import { completeAssign, confirmed, flattenSessions, type SessionRecords } from './schemas';
import { sessionPayload } from './testing';
import { ACTIONS, type TrainingAction, type TrainingState, training } from './training';
import { type TrainingExercise, type TrainingSession, TrainingTransform } from './trainingTransform';

/**
 * Session 1000 holds block 1010 with exercises 1020 and 1030; the cases below refer to these ids.
 * `is_test` makes it a block with a score.
 */
const payload = sessionPayload({
  id: 1000,
  blocks: [{ id: 1010, is_test: true, exercises: [{ id: 1020 }, { id: 1030 }] }],
});

const load = (payloads = [payload]): TrainingAction => {
  const { sessions, blocks, exercises } = flattenSessions(TrainingTransform.deserializeSessions(payloads));
  // Both days are always part of the load. With no payloads they are loaded as empty days, which
  // is not the same as days that were not loaded.
  const sessionsByDate = { '2024-03-11': payloads.length ? [1000] : [], '2024-03-12': [] };
  return { type: ACTIONS.SESSIONS_LOADED, sessionsById: sessions, sessionsByDate, blocks, exercises };
};

/**
 * The first load runs on an undefined state, so the reducer begins with its initial one. `after()`
 * without actions is therefore the freshly loaded state.
 */
const after = (...actions: TrainingAction[]) =>
  actions.reduce<TrainingState>(training, training(undefined, load()));

const exercise = find(after().exerciseLookup, 1020) as TrainingExercise;

// Each row has the changes and what `completeAssign` should add to them. A change counts as
// unsaved only if its value really differs: 135 lb entered as 61.2 kg leaves just `isMetric` to
// send, and '135' for 135 leaves nothing.
test.each<[string, Partial<TrainingExercise>, Partial<TrainingExercise>]>([
  ['a value', { param_2_data_1: 140 }, { saved: false, unsavedFields: ['param_2_data_1'] }],
  [
    'a value of a set beyond the prescribed ones',
    { param_1_data_7: 5 },
    { saved: false, unsavedFields: ['param_1_data_7'] },
  ],
  ['a mark', { param_3_made: 1 }, { saved: false, unsavedFields: ['param_3_made'] }],
  ['a note', { notes: 'Slow' }, { saved: false, unsavedFields: ['notes'] }],
  [
    'the same weight in the other unit',
    { isMetric: true, param_2_data_1: 61.2 },
    { saved: false, unsavedFields: ['isMetric'] },
  ],
  ['the same number as a text', { param_2_data_1: '135' }, { saved: true }],
  ['an empty note for none', { notes: '' }, { saved: true }],
  ['what the server does not keep', { title: 'Front Squat' }, { saved: true }],
  ['a copy that is unsaved itself', { saved: false }, { saved: false }],
])('after a change of an exercise: %s', (_case, changes, expected) => {
  // The entry times are split off because only their keys matter here: one for each unsaved field,
  // and none when the record is unsaved as a whole.
  const { enteredAt, ...changed } = completeAssign(exercise, changes, 1000);
  expect(changed).toEqual({ ...exercise, ...changes, ...expected });
  expect(Object.keys(enteredAt ?? {})).toEqual(expected.unsavedFields ?? []);
});

test('a weight that is entered in the other unit takes the others along', () => {
  const state = after({
    type: ACTIONS.SAVE_EXERCISE_DATA,
    exercise: { id: 1020, isMetric: true, param_2_data_2: '60' },
  });
  // The reducer converts the weights that were not entered: 135 lb in set 1 becomes 61.2 kg, while
  // the repetitions stay 5. The converted weight is not listed as unsaved, since it is still the
  // same weight.
  expect(find(state.exerciseLookup, 1020)).toMatchObject({
    isMetric: true,
    param_1_data_1: 5,
    param_2_data_1: 61.2,
    param_2_data_2: '60',
    unsavedFields: ['isMetric', 'param_2_data_2'],
  });
});

test('what is unsaved adds up until the server has heard it', () => {
  const enter = (record: TrainingExercise, changes: Partial<TrainingExercise>) =>
    completeAssign(record, changes, 1000);
  const twice = enter(enter(exercise, { notes: 'Slow' }), { notes: 'Slower', param_1_made: 1 });
  // The second note replaces the first, but its field is listed once, in the place where it was
  // first entered.
  expect(twice.unsavedFields).toEqual(['notes', 'param_1_made']);
  // A record that was unsaved as a whole stays so.
  expect(enter(enter(exercise, { saved: false }), { notes: 'Slow' }).unsavedFields).toBe(undefined);
  // Confirming without a list of sent fields covers the whole record, and the note becomes
  // `writtenNotes` too.
  expect(confirmed(twice)).toEqual({
    ...exercise,
    notes: 'Slower',
    writtenNotes: 'Slower',
    param_1_made: 1,
  });
});

test('an edit touches nothing but its own record', () => {
  const before = after();
  const edited = training(before, {
    type: ACTIONS.SAVE_EXERCISE_DATA,
    exercise: { id: 1020, param_1_made: 1 },
  });
  // These compare by identity, not by content: an untouched record or look-up must remain the same
  // object.
  expect(find(edited.exerciseLookup, 1030)).toBe(find(before.exerciseLookup, 1030));
  expect(edited.blockLookup).toBe(before.blockLookup);
  // One mark does not complete the block, so the recomputed `completed` is what it was, and `edit`
  // hands back the very same state.
  expect(training(edited, { type: ACTIONS.SAVE_EXERCISE_DATA_FOR_BLOCK, exercise })).toBe(edited);
});

test('a block with a score is not done before it has one', () => {
  const made = { param_1_made: 1, param_2_made: 1, param_3_made: 1 };
  const done = [1020, 1030].map(
    (id): TrainingAction => ({ type: ACTIONS.SAVE_EXERCISE_DATA, exercise: { id, ...made } }),
  );
  const isDone = (score: string) => {
    // The last action is the one that recomputes `completed`, from the stored marks and score, so
    // it has to come after both. Of `exercise` it reads only the `blockId`.
    const state = after(
      ...done,
      { type: ACTIONS.SAVE_LEADERBOARD_DATA, block: { id: 1010, leaderboardValue: score } },
      { type: ACTIONS.SAVE_EXERCISE_DATA_FOR_BLOCK, exercise },
    );
    return find(state.blockLookup, 1010)?.completed;
  };
  expect([isDone(''), isDone('0.00'), isDone('12')]).toEqual([false, false, true]);
});

test('a session made on the device is found under both ids, and has nothing to send', () => {
  const local = { ...TrainingTransform.deserializeSession(payload), blocks: [], saved: false };
  const temporarySessionId = 1_710_000_000_000;
  const session = { ...local, id: temporarySessionId, isLocalToDevice: true };
  // `ignoreDateLookup` leaves the days alone, so session 1000 stays listed although this load has
  // empty days. The new session is put on its day by the append that follows.
  const state = after(
    { ...load([]), sessionsById: { [session.id]: session }, ignoreDateLookup: true } as TrainingAction,
    { type: ACTIONS.APPEND_SESSION, date: '2024-03-11', session },
    // This load comes without the new session, which the server does not know yet: it stays on its day.
    load(),
    {
      type: ACTIONS.ASSOCIATE_SESSION_ID_WITH_LOCAL_SESSION_ID,
      temporarySessionId,
      id: 2000,
      date: '2024-03-11',
      programWorkoutId: 2001,
    },
  );
  // The temporary id is gone from the day, while both ids lead to the session in the look-up.
  expect(state.dateLookup['2024-03-11']).toEqual([1000, 2000]);
  const associated = { id: 2000, programWorkoutId: 2001, saved: true };
  expect(find(state.sessionLookup, temporarySessionId)).toMatchObject(associated);
  expect(find(state.sessionLookup, 2000)).toMatchObject(associated);
});

test('a session that the server had not made when the app ended is gone at the next start', () => {
  // Made on the device and without a program workout: together these two mark a session that the
  // server never made.
  const session = {
    ...find(after().sessionLookup, 1000),
    id: 1_710_000_000_000,
    programWorkoutId: 0,
    isLocalToDevice: true,
  };
  const loaded = { ...load(), sessionsById: { [session.id]: session } } as TrainingAction;
  const stored = after(loaded, { type: ACTIONS.APPEND_SESSION, date: '2024-03-11', session });
  expect(stored.dateLookup['2024-03-11']).toEqual([session.id, 1000]);
  // Restoring builds on the initial state and the stored one, so the load that `after` begins with
  // leaves no trace here.
  const restored = after({ type: ACTIONS.RESTORED, payload: { training: stored } });
  expect(restored.dateLookup['2024-03-11']).toEqual([1000]);
  expect(find(restored.sessionLookup, session.id)).toBeUndefined();
});

test.each<[string, (records: SessionRecords) => TrainingAction]>([
  ['was read again', (records) => ({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, ...records })],
  [
    'was loaded by itself',
    ({ sessions, ...records }) => ({
      type: ACTIONS.SESSIONS_LOADED,
      sessionsById: sessions,
      sessionsByDate: {},
      ignoreDateLookup: true,
      ...records,
    }),
  ],
])('a session that was moved elsewhere stands on one day once it %s', (_case, take) => {
  const moved = { ...payload, date: '2024-03-12' };
  // Neither action replaces the lists of the days. The session changes its day only because the
  // reducer compares its stored date with the loaded one.
  const state = after(take(flattenSessions(TrainingTransform.deserializeSessions([moved]))));
  expect(state.dateLookup).toEqual({ '2024-03-11': [], '2024-03-12': [1000] });
  // Moved once more from a menu that was opened before: it still has the session on its old day.
  const session = find(after().sessionLookup, 1000) as TrainingSession;
  // This copy still says 2024-03-11, but the reducer takes the old day from its own record,
  // 2024-03-12. If it trusted the copy, the session would stand on both the 12th and the 13th.
  const again = training(state, { type: ACTIONS.RESCHEDULE_SESSION, session, newDate: '2024-03-13' });
  expect(again.dateLookup).toEqual({ '2024-03-11': [], '2024-03-12': [], '2024-03-13': [1000] });
});

test('a load brings what is new, but for the score that the server has not heard', () => {
  const changed = sessionPayload({
    id: 1000,
    workout_title: 'Upper',
    blocks: [{ id: 1010, is_test: true, test_data_1: 50, notes: 'Slower', exercises: [] }],
  });
  // The score is entered before the load arrives, so the answer meets a block with one unsaved
  // field.
  const state = after(
    { type: ACTIONS.SAVE_LEADERBOARD_DATA, block: { id: 1010, leaderboardValue: 95 } },
    load([changed]),
  );
  expect(find(state.sessionLookup, 1000)?.title).toBe('Upper');
  // Records are merged field by field: the entered 95 outlasts the server's 50, while the note of
  // the same block is taken over. The block still counts as unsaved.
  expect(find(state.blockLookup, 1010)).toMatchObject({
    leaderboardValue: 95,
    notes: 'Slower',
    saved: false,
  });
});
