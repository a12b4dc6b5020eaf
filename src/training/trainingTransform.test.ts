/** @jest-environment ./src/training/journey/environment.ts */
import { PARAM_TYPE_WEIGHT_PERCENT } from '@/common/parameterTypes';
import { getToday } from '@/common/weeks';
import type { ProgramWorkoutPayload, SavedExercisePayload } from './api';
import type { Person, Server } from './journey/server';
import { SETS } from './sets';
import { sessionPayload } from './testing';
import {
  convertParamForWeight,
  convertWeight,
  type TrainingExercise,
  TrainingTransform,
} from './trainingTransform';

/**
 * Only the type is declared here. The value is a global that the jest environment named at the top
 * of the file has to provide, so these tests can't run under another environment.
 */
declare const server: Server;

/**
 * Taken off the object and called bare, so these functions must not rely on `this`.
 */
const { deserializeSession, serializeExercise, serializeBlock, serializeSession } = TrainingTransform;

describe('with the server', () => {
  const today = getToday();

  // The unit matters only when saving: `save` serializes in it, while both loads return the
  // payload just as the server sent it. Two clients with different units can therefore compare raw
  // payloads.
  const signIn = (session: Person['session'], useMetric: boolean) => {
    // Checks the status of each request here, so a refused save fails at once and not later as a
    // puzzling difference in values. The reply is parsed for PUT as well, so those must answer
    // with JSON too.
    const call = async (method: string, path: string, body?: object) => {
      const headers = { 'session-token': session.session_id, 'content-type': 'application/json' };
      const reply = await server.call({
        method,
        path,
        headers,
        body: JSON.stringify(body),
        time: Date.now(),
      });
      expect(reply).toMatchObject({ status: 200 });
      return JSON.parse(reply.text);
    };
    const days = `startDate=${today}&endDate=${today}`;
    return {
      load: (): Promise<ProgramWorkoutPayload[]> => call('GET', `/3.0/athlete/programworkout/range?${days}`),
      loadOf: (athleteId: number): Promise<ProgramWorkoutPayload[]> =>
        call('GET', `/3.0/coach/athlete/programworkout/range/${athleteId}?${days}`),
      /** Sends back every record, after a change to its exercises. */
      async save(payloads: ProgramWorkoutPayload[], change: (exercise: TrainingExercise) => void = () => {}) {
        for (const session of payloads.map((payload) => deserializeSession(payload))) {
          for (const block of session.blocks) {
            for (const exercise of block.exercises) {
              // `change` has to alter the exercise in place, since its return value is ignored and
              // the same object is serialized next.
              change(exercise);
              const body = serializeExercise(exercise, useMetric);
              await call('PUT', `/1.0/athlete/savedworkoutsetexercise/${exercise.id}`, body);
            }
            // The exercises have just gone out in requests of their own, so the block is passed on
            // with an empty list; the session below leaves out its blocks likewise.
            const body = serializeBlock({ ...block, exercises: [] }, useMetric);
            await call('PUT', `/1.0/athlete/savedworkoutset/${block.id}`, body);
          }
          const body = serializeSession({ ...session, blocks: [] });
          await call('PUT', `/1.0/athlete/savedworkout/${session.id}`, body);
        }
      },
    };
  };

  /** Every value by its place, and the kinds of parameters that have one. */
  function read(payloads: ProgramWorkoutPayload[]) {
    const values: Record<string, unknown> = {};
    const kinds = new Set<number>();
    const blocks = payloads.flatMap((payload) => deserializeSession(payload).blocks);
    for (const exercise of blocks.flatMap(({ exercises }) => exercises)) {
      for (const key of SETS.flatMap((set) => [`param_1_data_${set}`, `param_2_data_${set}`] as const)) {
        const kind = exercise[key.startsWith('param_1') ? 'param_1_type' : 'param_2_type'];
        // Skips a place without a value and a parameter without a type. A null or an empty string
        // would still be recorded.
        if (exercise[key] === undefined || !kind) continue;
        // The exercise id keeps equal keys of different exercises apart, as in `3.param_2_data_1`.
        values[`${exercise.id}.${key}`] = exercise[key];
        kinds.add(kind);
      }
    }
    return { values, kinds };
  }

  test.each([
    ['pounds', false],
    ['kilograms', true],
  ])(
    'what is logged in %s comes back as it was typed, and goes there and back unchanged',
    async (_unit, useMetric) => {
      const person = server.join(useMetric, today);
      const athlete = signIn(person.session, useMetric);
      const plan = read(await athlete.load());
      // The round trip proves something only for the kinds of parameters the plan contains, so a
      // plan that lost some of them must fail here.
      expect(plan.kinds.size).toBe(18);

      // Rises by 0.7 for each value (40.7, 41.4, 42.1), so no two places share a number and a swap
      // between sets or parameters shows up. `toFixed(1)` removes floating-point drift.
      let typed = 40;
      const entered: Record<string, unknown> = {};
      await athlete.save(await athlete.load(), (exercise) => {
        for (const set of SETS.slice(0, exercise.instanceSetCount)) {
          for (const key of [`param_1_data_${set}`, `param_2_data_${set}`] as const) {
            // Fills in only the places where the plan had a value, so that the keys can be
            // compared exactly afterwards.
            if (!(`${exercise.id}.${key}` in plan.values)) continue;
            typed += 0.7;
            exercise[key] = typed.toFixed(1);
            // Typed as text but expected back as a number: '40.7' returns as 40.7.
            entered[`${exercise.id}.${key}`] = Number(exercise[key]);
          }
          exercise[`param_${set}_made`] = 1;
        }
      });
      const logged = await athlete.load();
      expect(read(logged).values).toEqual(entered);

      // Saved again without a change, and this time the whole payload is compared, not just the
      // values.
      await athlete.save(logged);
      expect(await athlete.load()).toEqual(logged);

      // What was logged does not change either when somebody with the other unit saves it.
      const coached = signIn(person.athlete, !useMetric);
      await coached.save(await coached.load(), (exercise) => {
        exercise.param_1_data_1 = '61.3';
        exercise.param_1_made = 1;
      });
      const loggedByCoached = await coached.load();
      // The first user now loads the other person's day through the coach route and saves it
      // untouched in the opposite unit.
      await athlete.save(await athlete.loadOf(person.athlete.id));
      expect(await coached.load()).toEqual(loggedByCoached);
    },
  );
});

const readExercise = (exercise: Partial<SavedExercisePayload>, isAdded = false) => {
  // The given fields are spread last, so they can override the id.
  const block = { id: 2, exercises: [{ id: 3, ...exercise }] };
  const payload = sessionPayload({
    id: 1,
    blocks: isAdded ? [] : [block],
    addedBlocks: isAdded ? [block] : [],
  });
  return deserializeSession(payload).blocks[0].exercises[0];
};

// Each row gives the saved fields, then the fields expected after reading; others are not checked.
// For the time in parts, 1 h, '2' min and 3.5 s make 3600 + 120 + 3.5 = 3723.5, the text being
// counted as a number.
test.each<[string, Partial<SavedExercisePayload>, Partial<TrainingExercise>]>([
  ['ticked off as a whole', { no_sets: 1, param_count: 4 }, { setCount: 0 }],
  ['a set beyond the prescribed ones', { param_2_data_5: 60 }, { setCount: 3, instanceSetCount: 5 }],
  ['one that was only ticked off', { param_4_made: 1 }, { instanceSetCount: 4, param_4_made: 1 }],
  [
    'an added one without sets',
    { param_count: 0 },
    { isAdded: true, instanceSetCount: 1, param_2_rx_4: '-' },
  ],
  [
    'an added one, whose loads are no percentages',
    { param_2_type: PARAM_TYPE_WEIGHT_PERCENT },
    { isAdded: true, param_2_data_1: 135, param_2_rx_1: '-' },
  ],
  ['completed as a whole', { completed: true, param_2_made: 0 }, { param_2_made: 1 }],
  [
    'a time in parts',
    { param_1_data_1_time: { hours: 1, minutes: '2', seconds: 3.5 } },
    { param_1_data_1: 3723.5 },
  ],
  ['in kilograms', { isMetric: true }, { isMetric: true, abr: '3 x 5 @ 61.2 kg' }],
])('an exercise: %s', (_case, saved, expected) => {
  // `isAdded` in the expected fields also decides which list of the payload the block is put in.
  expect(readExercise(saved, expected.isAdded)).toMatchObject(expected);
});

test('a session stands on the day it was moved to, and what the athlete has added comes last', () => {
  const blocks = [{ id: 2, exercises: [{ id: 3 }] }];
  const addedBlocks = [{ id: 5, exercises: [{ id: 6 }, { id: 7 }] }];
  const saved = { date_rescheduled: '2024-03-12' };
  const session = deserializeSession(sessionPayload({ id: 1, saved, blocks, addedBlocks }), 9);
  // Arrays are matched by length and order, so there must be exactly these two blocks, the added
  // one last.
  expect(session).toMatchObject({
    dateString: '2024-03-12',
    prescribedDateString: '2024-03-11',
    athleteId: 9,
    blocks: [{ title: 'Strength' }, { title: 'Added Superset', isAdded: true, athleteId: 9 }],
  });
});

test('a finished session keeps its times when an exercise is added to it', () => {
  // `completed` is false although an end time exists, so `endedAt` has to come from the timestamp
  // and not from the flag.
  const saved = { completed: false, timestamp_started: 1000, timestamp_completed: 4600 };
  const blocks = [{ id: 2, exercises: [{ id: 3 }] }];
  expect(deserializeSession(sessionPayload({ id: 1, saved, blocks }))).toMatchObject({
    completed: false,
    startedAt: 1000,
    endedAt: 4600,
  });
});

test('an edit in the other unit is sent in the unit of the user', () => {
  const exercise = { ...readExercise({ isMetric: true }), param_2_data_1: 100, param_2_data_2: 'MAX' };
  // 100 kg is 220.46 lb, sent as 220.5, while a text such as 'MAX' passes through unconverted.
  expect(serializeExercise(exercise, false)).toMatchObject({ param_2_data_1: 220.5, param_2_data_2: 'MAX' });
  expect(serializeExercise(exercise, true)).toMatchObject({ param_2_data_1: 100 });
  // `toEqual` allows no further keys: the result holds the third set alone, where 135 kg becomes
  // 297.6 lb.
  expect(convertParamForWeight(exercise, 2, false, 0)).toEqual({ param_2_data_3: 297.6 });
});

test('a load of plates that the server has rounded to kilograms is whole again in pounds', () => {
  // 100 lb is 45.36 kg, stored as 45.4, which converts back to 100.09. Rounding that to a tenth
  // would give 100.1, so a result this close to a whole number has to become whole. Likewise 625.1
  // kg gives 1378.11 and must read 1378.
  expect([45.4, 625.1].map((kilograms) => convertWeight(kilograms, false))).toEqual([100, 1378]);
});

// The server takes a score in the unit of `isMetric` while this is the unit it began with, else in the user's.
test.each([
  [{ startedMetric: false, isMetric: false }, true, '100'],
  [{ startedMetric: false, isMetric: true }, true, '100'],
  [{ startedMetric: true, isMetric: false }, true, '45.4'],
  [{ startedMetric: false, isMetric: true }, false, '220.5'],
])('a weight score of 100 with %o, for a user with %o, is sent as %s', (units, useMetric, sent) => {
  const { exercises, ...block } = deserializeSession(
    sessionPayload({ id: 1, blocks: [{ id: 2, is_test: true, test_type: 1, exercises: [] }] }),
  ).blocks[0];
  // `units` comes after `block` so that it replaces the units read from the payload.
  const scored = { ...block, ...units, exercises: [], leaderboardValue: 100 };
  // In the first row the units agree, so 100 lb goes out as '100' even for a metric user. In the
  // third they differ, so it is converted to 45.4 kg. The score is sent as text.
  expect(serializeBlock(scored, useMetric)).toMatchObject({ test_data_1: sent });
});
