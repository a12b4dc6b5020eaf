/*
 * Plays the use of the app at random and checks that nothing entered is lost. `testJourneys` runs
 * `journey` for each seed of its share. A journey opens the app, logs 40 sets amid bad
 * connections, reloads, clock changes and kills, then waits in fine weather for all to be saved.
 * The diary is compared with the store in each round, and at the end with a phone that starts
 * empty and so shows what the server holds.
 */
import { addDays, getToday, getWeekDays } from '@/common/weeks';
import { entries, find } from '../lookup';
import { isSetLogged, SETS } from '../sets';
import { ASIDES, createDiary, logSet } from './entering';
import { type App, type Device, openApp } from './phone';
import { findWrongSteps } from './progression';
import { createRandom } from './random';
import { seedsUpTo, walkAll } from './seeds';
import type { Server } from './server';
import { seconds } from './time';

declare const server: Server;

const SETS_A_RUN = 40;
/**
 * In seconds, as the waits take it; the system clock needs it times 1000.
 */
const HOUR = 60 * 60;

async function journey(seed: number) {
  // The same day for every run: a seed stands for all that happens.
  jest.setSystemTime(new Date(2026, 2, 11, 12));
  // One stream feeds the journey and the app: a draw added anywhere changes all that follows for
  // the same seed.
  const random = createRandom(seed);
  let useMetric = random.isTrue(0.5);
  const isCoach = random.isTrue(0.3);
  const person = server.join(useMetric, getToday());
  // Taken once: the clock jumps later, but the loads keep asking for the same days.
  const dates = getWeekDays(getToday(), false);
  // Shared by each app opened on this phone, so that one started after a kill goes on from what
  // the last one left.
  const device: Device = new Map();
  const diary = createDiary();
  const series = { movedDays: 0 };
  const takenOut = new Set<number | null | undefined>();

  const load = ({ dispatch, getProgramsInRange }: App) =>
    Promise.all([
      dispatch(getProgramsInRange(dates)),
      isCoach ? dispatch(getProgramsInRange(dates, person.athlete.id)) : undefined,
    ]);
  /** Paging the calendar loads without a flush, a pull to refresh has one. */
  const refresh = (phone: App) => phone.dispatch(phone.synchronizeTraining(() => load(phone)));

  /** From elsewhere than this phone. */
  const callServer = (method: string, path: string, body: object) =>
    server.call({
      method,
      path,
      headers: { 'session-token': person.session.session_id, 'content-type': 'application/json' },
      body: JSON.stringify(body),
      time: Date.now(),
    });

  let app = await openApp(device, random, person, useMetric);
  load(app);
  await seconds(10);

  const { exerciseLookup, sessionLookup } = app.getState().training;
  // What the spare session holds may be deleted.
  const firstCopies = entries(exerciseLookup).filter(
    ([, { sessionId }]) => find(sessionLookup, sessionId)?.title !== 'Spare',
  );
  // Kept apart from `diary`, which is checked in each round: this phone may not have loaded a
  // remark yet, so remarks are checked only at the end, on the other phone.
  const remarks = createDiary();
  /** Written on another phone of this person, which has loaded nothing since. */
  async function remark() {
    const [id, exercise] = random.oneOf(firstCopies);
    const notes = `Remark ${random.upTo(1000)}`;
    // The copy dates from the start of the journey, so its sets may be out of date.
    // `unsavedFields` names the notes alone; if the server took the rest too, newer sets would be
    // missing at the end.
    await callServer('PUT', `/1.0/athlete/savedworkoutsetexercise/${id}`, {
      ...exercise,
      notes,
      unsavedFields: ['notes'],
    });
    remarks.note(`exercise ${id}, notes`, notes, (training) => find(training.exerciseLookup, id)?.notes);
  }

  /** In the settings on another phone: this one hears of it with its next call. */
  async function switchUnits() {
    useMetric = !useMetric;
    await callServer('PUT', `/v5/users/${person.session.id}`, { use_metric: useMetric });
  }

  for (let sets = 0; sets < SETS_A_RUN; sets += 1) {
    if (random.isTrue(0.2)) app.connection.weather = random.oneOf(['fine', 'bad']);
    await logSet({ app, random, diary }, () => load(app));
    if (random.isTrue(0.3)) await random.oneOf(ASIDES)({ app, random, diary, series });
    await seconds(random.oneOf([0.001, 0.1, 1, 5, 60]));
    // Checked while saves may still be under way or have failed: neither these nor an older answer
    // to a load may push an entry out of the store.
    expect(diary.lostIn(app)).toEqual({});

    if (random.isTrue(0.1)) load(app);
    if (random.isTrue(0.1)) refresh(app).catch(() => {});
    if (random.isTrue(0.1)) {
      const [id] = random.oneOf(entries(app.getState().training.sessionLookup));
      app.dispatch(app.reloadSession(id));
    }
    if (random.isTrue(0.05)) {
      takenOut.add(server.replan(random.oneOf([person.session, person.athlete]), random.upTo));
    }
    if (random.isTrue(0.05)) await remark();
    if (random.isTrue(0.01)) await switchUnits();
    // A draw below 24 sets the clock back: 10 gives 14 hours earlier, 30 gives 6 hours later. The
    // jump itself fires no timers.
    if (random.isTrue(0.02)) jest.setSystemTime(Date.now() + (random.upTo(48) - 24) * HOUR * 1000);
    if (random.isTrue(0.02)) await seconds(24 * HOUR);
    if (random.isTrue(0.05)) {
      await seconds(1);
      app.kill();
      app = await openApp(device, random, person, useMetric);
      app.connection.weather = random.oneOf(['fine', 'bad']);
    }
  }

  app.connection.weather = 'fine';
  await seconds(60);
  refresh(app);
  await seconds(300);
  expect(app.getUnsavedItems(app.getState().training)).toMatchObject({ unsavedItemCount: 0 });
  expect(diary.lostIn(app)).toEqual({});
  app.kill();
  for (const [id, exercise] of entries(app.getState().training.exerciseLookup)) {
    // Of what the coach has taken out only sets stay that were made or missed.
    const isLogged = SETS.some((set) => isSetLogged(exercise, set));
    // Forgotten only after this phone's own check, since the other phone need not get these
    // exercises from the server.
    if (takenOut.has(exercise.workoutSetExerciseId) && !isLogged) diary.forget(`exercise ${id}`);
  }

  // Another phone has nothing but what the server knows.
  const other = await openApp(new Map(), random, person, useMetric);
  load(other);
  await seconds(10);
  expect({ ...diary.lostIn(other), ...remarks.lostIn(other) }).toEqual({});
  expect(findWrongSteps(other, diary.holds)).toEqual([]);
  // Days 20 to 79 after the first loaded day, where the later sessions of the series are looked
  // for.
  const laterWeeks = Array.from({ length: 60 }, (_, days) => addDays(dates[0], 20 + days));
  other.dispatch(other.getProgramsInRange(laterWeeks));
  await seconds(10);
  const { dateLookup } = other.getState().training;
  // Moves add up: 2 days forward and then 3 back leave each later day one day earlier. The filter
  // keeps the order of the calendar, so `laterDays` must be ascending.
  expect(laterWeeks.filter((day) => dateLookup[day].length > 0)).toEqual(
    person.laterDays.map((day) => addDays(day, series.movedDays)),
  );
  other.kill();
}

/** Test files run side by side: each takes its share of the seeds. */
export function testJourneys({ share, of: shares }: { share: number; of: number }) {
  test('what was entered is on the phone and on the server, whatever the connection did', async () => {
    // Shares may count from 1: of 4, share 4 takes the seeds that 4 divides and share 1 takes 1,
    // 5, 9 and so on, so no seed runs twice.
    const seeds = seedsUpTo(240).filter((seed) => seed % shares === share % shares);
    await walkAll(seeds, journey);
  });
}
