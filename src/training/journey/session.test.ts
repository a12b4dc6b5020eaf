/** @jest-environment ./src/training/journey/environment.ts */
import { PARAM_TYPE_LINEAR, PARAM_TYPE_TIME } from '@/common/parameterTypes';
import { secondsToTimeObject } from '@/common/time';
import { getToday, getWeekDays } from '@/common/weeks';
import { readTable } from './loggingScreen';
import { addOnScreen, logOnScreen, swapOnScreen } from './onScreen';
import { copySheet, exercisesIn, findDifferences, type Paper, type Sheet } from './paper';
import { type App, type Device, openApp } from './phone';
import { createRandom } from './random';
import { seedsUpTo, walkAll } from './seeds';
import type { Server } from './server';
import { seconds } from './time';

declare const server: Server;

const ACTIONS_A_RUN = 50;

/** The rows of a table as the screen shows them. */
const textsOf = ({ kinds, rows }: Sheet) =>
  rows.map(({ entries, made }) => ({
    made,
    texts: entries
      .map(({ text }, place) =>
        kinds[place] === PARAM_TYPE_TIME ? secondsToTimeObject(text).stringVal : text || 'empty',
      )
      .filter((_text, place) => kinds[place] > 0),
  }));

/**
 * One seed drives the person's choices and the connection alike, so a walk that fails can be
 * repeated.
 */
async function walk(seed: number) {
  // Every walk begins at the same noon, whatever time the one before it has reached.
  jest.setSystemTime(new Date(2026, 2, 11, 12));
  const random = createRandom(seed);
  const useMetric = random.isTrue(0.5);
  const person = server.join(useMetric, getToday());
  // In about three of ten walks a coach logs for the athlete, who uses the other unit.
  const athleteId = random.isTrue(0.3) ? person.athlete.id : null;
  const dates = getWeekDays(getToday(), false);
  const load = ({ dispatch, getProgramsInRange }: App) => dispatch(getProgramsInRange(dates, athleteId));

  const device: Device = new Map();
  let app = await openApp(device, random, person, useMetric);
  load(app);
  await seconds(10);
  // The loads of a progression follow what is lifted in other sessions.
  const exercises = exercisesIn(app).filter(([, exercise]) => exercise.param_2_type !== PARAM_TYPE_LINEAR);
  // Copied once, before the first entry, and kept outside of the app, so that a restart cannot
  // change what is expected.
  const paper: Paper = new Map(exercises.map(([id, exercise]) => [id, copySheet(exercise)]));
  const library = new Map(
    exercises.map(([, exercise]) => [exercise.exerciseId, copySheet(exercise).kinds] as const),
  );

  for (let actions = 0; actions < ACTIONS_A_RUN; actions += 1) {
    // Made anew in each round, as `app` may be another one after a restart. The paper and the
    // library stay the same objects.
    const session = { app, random, paper, library };
    // May draw the weather that it already has.
    if (random.isTrue(0.2)) app.connection.weather = random.oneOf(['fine', 'bad']);
    await logOnScreen(session, async () => {
      load(app);
      await seconds(random.oneOf([0.5, 3]));
    });
    expect(findDifferences(app, paper)).toEqual([]);
    // A cell that is still open always ends in a restart here. The app has one second to store
    // what was typed. Nothing is loaded after the restart, so the next round begins with what the
    // device kept.
    if (app.getState().editedCell || random.isTrue(0.03)) {
      await seconds(1);
      app.kill();
      app = await openApp(device, random, person, useMetric);
      continue;
    }
    await seconds(random.oneOf([0, 0.1, 1, 5, 60]));
    if (random.isTrue(0.05)) await swapOnScreen(session);
    if (random.isTrue(0.03)) await addOnScreen(session, () => load(app));
    if (random.isTrue(0.1)) load(app);
    expect(findDifferences(app, paper)).toEqual([]);
  }

  // The weather has to be fine first, or what waits could fail again. The minute is for the app's
  // own attempts, before a synchronization is asked for.
  app.connection.weather = 'fine';
  await seconds(60);
  app.dispatch(app.synchronizeTraining(() => load(app)));
  await seconds(300);
  expect(app.getUnsavedItems(app.getState().training)).toMatchObject({ unsavedItemCount: 0 });
  expect(findDifferences(app, paper)).toEqual([]);
  app.kill();

  // Another phone has nothing but what the server knows.
  const other = await openApp(new Map(), random, person, useMetric);
  load(other);
  await seconds(10);
  expect(findDifferences(other, paper)).toEqual([]);
  // Goes through all exercises, also the progressions that are not on paper: for these the screen
  // is compared with the store alone.
  for (const [id, exercise] of exercisesIn(other)) {
    expect(readTable(other, id)).toEqual(textsOf(copySheet(exercise)));
  }
  other.kill();
}

test('after a whole session the screen, the phone and the server have what the person has on paper', async () => {
  // Seeds 1 to 16 unless others are asked for, one after another, as all walks share Jest's clock
  // and modules.
  await walkAll(seedsUpTo(16), walk);
});
