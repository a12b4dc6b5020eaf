/** @jest-environment ./src/training/journey/environment.ts */
import { getPrescription } from '@/common/prescription';
import { getToday } from '@/common/weeks';
import type { ProgramWorkoutReply, TeamCalendarReply } from '@/planning/api';
import type { ProgramWorkoutPayload } from '@/training/api';
import { type App, type Device, openApp } from '@/training/journey/phone';
import { createRandom, type Random } from '@/training/journey/random';
import { seedsUpTo, walkAll } from '@/training/journey/seeds';
import type { Server } from '@/training/journey/server';
import { end, seconds } from '@/training/journey/time';
import { SETS } from '@/training/sets';

/**
 * The jest environment named at the top of the file has to put this object in the global scope, as
 * the declaration gives it a type and no value.
 */
declare const server: Server;

/**
 * Each step may also restart the app, sign out or write elsewhere before its one action, so a walk
 * has more events than this.
 */
const STEPS = 60;
/**
 * Values that a step draws for `param1Type` or `param2Type` of an exercise. Such a change makes
 * numbers written before it count as another kind.
 */
const KINDS = [1, 3, 4, 14, 19];

/** The editor's actions, of the app that was opened last. */
const loadActions = () => ({
  ...(require('./changeBlocks') as typeof import('./changeBlocks')),
  ...(require('./sendPlans') as typeof import('./sendPlans')),
  ...(require('./writePlan') as typeof import('./writePlan')),
  ...(require('@/programming/sets/prescription') as typeof import('@/programming/sets/prescription')),
  ...(require('@/planning/loading') as typeof import('@/planning/loading')),
  ...(require('@/calendar/planned/publishing') as typeof import('@/calendar/planned/publishing')),
});

/**
 * Plays one random walk and then compares editor, server and athlete. The choices come from
 * `random`, so the same seed draws the same sequence again. An added or removed draw shifts the
 * ones after it.
 */
async function writeSession(seed: number) {
  // Months count from 0, so this is noon on 11 March. It has to come before `getToday()`. The
  // waits of the steps add up to at most 60 × 31 seconds, about half an hour, so they don't carry
  // the walk into another day.
  jest.setSystemTime(new Date(2026, 2, 11, 12));
  const random = createRandom(seed);
  const today = getToday();
  const person = server.join(random.isTrue(0.5), today);
  // Talks to the server without the phone's connection, so bad weather there doesn't touch these
  // calls. The token of `who` decides in whose name a call is made.
  const ask = async (who: { session_id: string }, method: string, path: string, body?: object) => {
    const headers = { 'session-token': who.session_id, 'content-type': 'application/json' };
    const { text } = await server.call({
      method,
      path,
      headers,
      body: body && JSON.stringify(body),
      time: Date.now(),
    });
    return JSON.parse(text);
  };
  const { id: teamId } = await ask(
    person.session,
    'GET',
    `/v5/calendars/athletes/${person.athlete.id}/coachAthleteTeam`,
  );
  const range = `startDate=${today}&endDate=${today}`;
  const readPlans = async () => {
    const path = `/v5/calendars/teams/${teamId}?${range}`;
    return ((await ask(person.session, 'GET', path)) as TeamCalendarReply).programWorkouts;
  };
  const readSessions = (): Promise<ProgramWorkoutPayload[]> =>
    ask(person.athlete, 'GET', `/3.0/athlete/programworkout/range?${range}`);
  // The athlete needs at least one session in the range already: its first exercise lends its id
  // to those that the walk adds.
  const [{ summarizedSavedWorkout: known }] = await readSessions();
  const exerciseId = known.saved_workout.workoutSets[0].workoutSetExercises[0].exercise_id;
  const created: ProgramWorkoutReply = await ask(person.session, 'POST', '/v5/programWorkouts', {
    date: today,
    teamId,
  });

  // Outlives the app: after a kill, `open` hands the same map to the next one, which must find
  // there what was not sent.
  const device: Device = new Map();
  const workoutId = created.workout.id;
  // Filled by `open`, and filled again after each restart. Read `phone.app` and `phone.actions`
  // anew after anything that may reopen the app, as a copy taken earlier still points at the
  // killed one.
  const phone = {} as Phone;
  /** The app starts on what the device holds, and opens the session again. */
  async function open() {
    // The app has to be opened before `loadActions` runs: the modules required there belong to the
    // app that was opened last.
    phone.app = await openApp(device, random, person, false);
    phone.actions = loadActions();
    await loadSession();
  }
  async function loadSession() {
    const { dispatch } = phone.app;
    dispatch({ type: 'features-set', features: { mobile_coach_programming_v1: true } });
    // Not awaited on purpose of the race: unsent changes go out while the load below is under way,
    // and its answer must not undo them.
    dispatch(phone.actions.catchUp());
    await end(dispatch(phone.actions.getTeamTemplatesForDay(teamId, today)));
  }
  // Changes that are unsent at this moment must survive the sign-out: the entries in `written`
  // stay, and the end of the walk still checks them.
  async function signOutAndIn() {
    const { signIn, signOut } = require('@/core/user/authStore') as typeof import('@/core/user/authStore');
    signOut();
    await end(phone.app.resetStore());
    signIn(person.session);
    await end(phone.app.bringBackUnsent(person.session.id));
    // `shown` reads the fields of the session without a check, so the load that follows has to get
    // through.
    phone.app.connection.weather = 'fine';
    await loadSession();
  }
  await open();
  // Becomes four blocks of one exercise each, which gives the steps something to merge, reorder
  // and remove from the start.
  const first = Array.from({ length: 4 }, () => ({ id: exerciseId, isCircuit: false }));
  await end(phone.app.dispatch(phone.actions.addToWorkout(workoutId, first)));

  /** What the editor shows. */
  function shown() {
    const { workoutLookup, workoutSetLookup, workoutSetExerciseLookup } = phone.app.getState().template;
    const { title, instruction, workoutSets } = workoutLookup[workoutId];
    const blocks = workoutSets.map((id) => workoutSetLookup[id]);
    return {
      title,
      instruction,
      blocks: blocks.map((block) => ({
        id: block.id,
        title: block.title,
        leaderboardType: block.leaderboardType,
        exercises: block.workoutSetExercises.map((id) => workoutSetExerciseLookup[id]),
      })),
    };
  }
  expect(shown().blocks).toHaveLength(4);
  // What the editor must show at the end, under "title" or "exercise set param", such as "812 2
  // 1". An entry is deleted as soon as something else may rightly change its value; `read` answers
  // undefined once the record is gone.
  const written = new Map<string, { read: () => unknown; value: unknown }>();
  const elsewhere = server.logIn(person.session.id);
  /** The same coach has another device. */
  async function writeElsewhere() {
    const send = (method: string, path: string, body?: object) => ask(elsewhere, method, `/v5/${path}`, body);
    // Read from the server and not from the editor, which may lack changes or hold unsent ones.
    const plan = (await readPlans()).find(({ id }) => id === created.id);
    const blocks = plan?.workout.workoutSets ?? [];
    const block = random.oneOf(blocks);
    // All blocks may be deleted by now.
    if (!block) return;
    const exercise = random.oneOf(block.workoutSetExercises ?? []);
    // The added 1000 keeps these numbers apart from those typed on the phone, which start at 1.
    const number = random.upTo(200) + 1000;
    const changes = [
      async () => {
        // Either title may be the later one when the phone's change is still unsent, so neither is
        // expected any more.
        written.delete('title');
        await send('PUT', `workouts/${workoutId}`, { title: `Elsewhere ${number}` });
      },
      async () => {
        // The key means set 1, param 1, the same value that the call names `param1Data1`.
        written.delete(`${exercise.id} 1 1`);
        await send('PUT', `workoutSetExercises/${exercise.id}`, { param1Data1: number });
      },
      async () => {
        // Written an hour ago on a device that had no signal until now: whatever was written here since then stays.
        const enteredAt = { param1Data1: Date.now() / 1000 - 3600 };
        // At noon the moment sent is 11:00, before the walk began. No entry of `written` is
        // deleted here, so the check at the end fails if this number replaces a later one from the
        // phone.
        await send('PUT', `workoutSetExercises/${exercise.id}`, { param1Data1: number, enteredAt });
      },
      async () => blocks.length > 2 && (await send('DELETE', `workoutSetExercises/${exercise.id}`)),
      async () => {
        // Tells which way to switch: a published session is withdrawn, another one is published.
        // The entries are dropped in both cases, before the call. A Map allows deleting while its
        // keys are being iterated.
        const isPublished = plan?.published;
        // A published session refuses all changes but those of titles and instructions: what is unsent here may be lost.
        for (const what of written.keys()) if (what !== 'title') written.delete(what);
        await (isPublished
          ? send('PUT', `programWorkouts/${created.id}/unpublish`)
          : send('PUT', 'programWorkouts/publish', [created.id] as object));
        // Set once the server has answered. Until the session is withdrawn again, `prescribe` adds
        // no expectations.
        phone.isFixed = !isPublished;
      },
    ];
    await random.oneOf(changes)();
  }
  const places = { workoutId, teamId, today, exerciseId };
  await walk(random, phone, { ...places, shown, written, open, signOutAndIn, writeElsewhere });
  // Taken only now, since the walk may have replaced both.
  const { app, actions } = phone;
  const { dispatch, getState } = app;

  // A load that is overtaken by a change.
  dispatch(actions.getTeamTemplatesForDay(teamId, today));
  // Dispatched without waiting for the load above, whose answer may lack the new exercise. The
  // comparison with the server shows whether it got lost.
  dispatch(actions.addToWorkout(workoutId, [{ id: exerciseId, isCircuit: false }]));
  app.connection.weather = 'fine';
  // Nothing is sent by hand here: the app's own retries have to empty `unsavedPlans` within this
  // time.
  await seconds(400);
  expect(getState().unsavedPlans).toEqual({});
  for (const [what, { read, value }] of written) {
    const now = read();
    // Its record may be gone by now.
    if (now !== undefined) expect({ [what]: now }).toEqual({ [what]: value });
  }

  // If something was written elsewhere that the editor did not show, the first tap only shows it, and the second one
  // publishes.
  let editor = shown();
  // Answers whether the session was published. A first refusal is allowed, a second one fails the
  // test.
  const publish = () => end(dispatch(actions.publishSession(created.id)));
  if (!(await publish())) {
    editor = shown();
    expect(await publish()).toBe(true);
  }
  const plan = (await readPlans()).find(({ id }) => id === created.id);
  const { title, instruction, workoutSets = [] } = plan?.workout ?? {};
  // Compares exercises as people read them, by prescription and instruction, so that fields which
  // only one side has don't count.
  const inWords = (exercise: Parameters<typeof getPrescription>[0] & { id: number; instruction: string }) =>
    `${exercise.id}: ${getPrescription(exercise)} ${exercise.instruction}`;
  expect({
    ...editor,
    blocks: editor.blocks.map((block) => ({ ...block, exercises: block.exercises.map(inWords) })),
  }).toEqual({
    title,
    instruction,
    blocks: workoutSets.map((block) => ({
      id: block.id,
      title: block.title,
      leaderboardType: block.leaderboardType,
      exercises: (block.workoutSetExercises ?? []).map(inWords),
    })),
  });

  // The athlete reads the same.
  const sessions = await readSessions();
  const session = sessions.find(({ id }) => id === created.id)?.summarizedSavedWorkout.saved_workout;
  // Compares by position: blocks in their order, and the exercises within each. A session that the
  // athlete doesn't get yields undefined and fails here too.
  expect(session?.workoutSets.map((block) => block.workoutSetExercises.map(({ abr }) => abr))).toEqual(
    editor.blocks.map((block) => block.exercises.map(getPrescription)),
  );
  // The next seed opens an app of its own, and this one should not go on working beside it.
  app.kill();
}

type Phone = {
  app: App;
  actions: ReturnType<typeof loadActions>;
  /** The session has been published elsewhere. */
  isFixed?: boolean;
};

type Walk = {
  open: () => Promise<void>;
  signOutAndIn: () => Promise<void>;
  writeElsewhere: () => Promise<void>;
  workoutId: number;
  teamId: number;
  today: string;
  exerciseId: number;
  shown: () => {
    title: string;
    instruction: string;
    blocks: { id: number; exercises: { id: number }[] }[];
  };
  written: Map<string, { read: () => unknown; value: unknown }>;
};

/**
 * Each step may first disturb the app, then takes exactly one action and waits. It fills `written`
 * as it goes and checks nothing itself.
 */
async function walk(
  random: Random,
  phone: Phone,
  { workoutId, teamId, today, exerciseId, shown, written, open, signOutAndIn, writeElsewhere }: Walk,
) {
  for (let step = 0; step < STEPS; step += 1) {
    if (random.isTrue(0.04)) {
      // The wait after a step may be 0, so this gives the app a second to store what was just
      // written before it is killed.
      await seconds(1);
      phone.app.kill();
      await open();
    }
    if (random.isTrue(0.03)) await signOutAndIn();
    if (random.isTrue(0.1)) await writeElsewhere();
    // Read after the restart above, which replaces the app and its actions.
    const { connection, dispatch } = phone.app;
    const { actions } = phone;
    const { setWorkoutProperties, setWorkoutSetProperties, setWorkoutSetExerciseProperties } = actions;
    // The weather lasts until another draw changes it, so several steps in a row can pass without
    // a connection.
    if (random.isTrue(0.2)) connection.weather = random.oneOf(['fine', 'bad']);
    const { blocks } = shown();
    const block = random.oneOf(blocks);
    // Undefined when no block is left; then only the steps that need no exercise are on offer.
    const exercise = block && random.oneOf(block.exercises);
    const number = random.upTo(200) + 1;
    const text = `Words ${number}`;
    const steps = [
      () => {
        dispatch(setWorkoutProperties(workoutId, { title: text }));
        written.set('title', { read: () => shown().title, value: text });
      },
      () => dispatch(setWorkoutProperties(workoutId, { instruction: text })),
      () => dispatch(actions.addToWorkout(workoutId, [{ id: exerciseId, isCircuit: false }])),
      () =>
        dispatch(
          actions.addSupersetToWorkout(
            workoutId,
            [exerciseId, exerciseId].map((id) => ({ id, isCircuit: false })),
          ),
        ),
    ];
    if (exercise) {
      const set = random.oneOf(SETS.slice(0, 4));
      const param = random.oneOf([1, 2] as const);
      const cell = { exerciseId: exercise.id, set, param };
      // Undefined for the first block, as index -1 holds nothing; the merge is skipped then.
      const previous = blocks[blocks.indexOf(block) - 1];
      // For 137 it enters 14 and then 137. The second comes while the call for the first may be
      // under way, so it has to go out in the next round of `sendAllOf`, and 137 must win.
      const prescribe = () => {
        // As a keypad does: a call for each key.
        for (const typed of [Math.ceil(number / 10), number]) dispatch(actions.prescribe(cell, typed));
        if (phone.isFixed) return;
        written.set(`${exercise.id} ${set} ${param}`, {
          read: () => {
            // Searches all blocks, as a merge or split may have moved the exercise since. If it is
            // in none of them, the result is undefined and the check is skipped.
            const stored = shown()
              .blocks.flatMap((shownBlock) => shownBlock.exercises)
              .find(({ id }) => id === exercise.id);
            return (
              stored &&
              phone.app.getState().template.workoutSetExerciseLookup[exercise.id][actions.valueKey(cell)]
            );
          },
          value: number,
        });
        // The sets after it have taken the value over.
        for (const later of SETS) if (later > set) written.delete(`${exercise.id} ${later} ${param}`);
      };
      // Listed three times to be drawn more often: 3 of the 20 steps.
      steps.push(
        prescribe,
        prescribe,
        prescribe,
        () => {
          dispatch(actions.addSet(exercise.id));
          for (const later of SETS)
            for (const one of [1, 2]) written.delete(`${exercise.id} ${later} ${one}`);
        },
        () => dispatch(actions.removeSet(exercise.id)),
        () =>
          dispatch(
            setWorkoutSetExerciseProperties(exercise.id, { [`param${param}Type`]: random.oneOf(KINDS) }),
          ),
        () => dispatch(setWorkoutSetExerciseProperties(exercise.id, { instruction: text })),
        () => dispatch(setWorkoutSetProperties(block.id, { title: text })),
        () => dispatch(setWorkoutSetProperties(block.id, { isLeaderboard: true, leaderboardType: 4 })),
        () => dispatch(setWorkoutSetProperties(block.id, { isLeaderboard: false, leaderboardType: 0 })),
        () => previous && dispatch(actions.mergeBlocks(workoutId, previous.id, block.id)),
        () => block.exercises[1] && dispatch(actions.splitBlock(workoutId, block.exercises[1].id)),
        () => dispatch(actions.putBlocksInOrder(workoutId, blocks.map(({ id }) => id).reverse())),
        () => blocks.length > 2 && dispatch(actions.removeExercise(workoutId, exercise.id)),
        () => blocks.length > 2 && dispatch(actions.removeBlock(workoutId, block.id)),
        () => dispatch(actions.getTeamTemplatesForDay(teamId, today)),
      );
    }
    random.oneOf(steps)();
    // Two of the six waits are 0, so the next action often meets a call that is still running.
    await seconds(random.oneOf([0, 0, 0.1, 1, 5, 30]));
  }
}

test('editor, server and the athlete’s calendar agree in the end, whatever the connection did', async () => {
  await walkAll(seedsUpTo(24), writeSession);
});
