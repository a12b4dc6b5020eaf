/** @jest-environment ./src/training/journey/environment.ts */
import { addDays, getToday } from '@/common/weeks';
import { find } from '../lookup';
import { MADE, type ParamNumber, SETS, type SetNumber } from '../sets';
import { isWeight, type TrainingExercise, type TrainingSession } from '../trainingTransform';
import { loadScreen } from './loggingScreen';
import { openApp } from './phone';
import { createRandom, type Random } from './random';
import { seedsUpTo, walkAll } from './seeds';
import type { Server } from './server';
import { end, seconds } from './time';

declare const server: Server;

const ACTIONS_A_RUN = 60;

/** A set that somebody has done. Its number is given once, so that it is found again wherever it stands. */
type Done = {
  by: Device;
  /** In which session, of which exercise, and which set it was. */
  place: string;
  sessionId: number;
  exerciseId: number;
  libraryId: number;
  reps: number;
  /** Another device has put another value there since, or somebody has taken it away knowingly. */
  mayBeGone?: boolean;
};

type Device = Awaited<ReturnType<typeof openDevice>>;

async function openDevice(
  random: Random,
  person: Parameters<typeof openApp>[2],
  useMetric: boolean,
  athleteId: number | null,
) {
  const app = await openApp(new Map(), random, person, useMetric);
  const screen = loadScreen();
  const logging = require('@/logging/openSession') as typeof import('@/logging/openSession');
  const calendar = require('@/calendar/api') as typeof import('@/calendar/api');
  const { saveSessionTitle } = require('@/training/saving') as typeof import('@/training/saving');
  const load = () => app.dispatch(app.getWeek(getToday(), athleteId));
  return { ...app, ...screen, ...logging, ...calendar, saveSessionTitle, load, athleteId };
}

/** The value that has no unit. */
const repsOf = (exercise: TrainingExercise): ParamNumber => (isWeight(exercise, 1) ? 2 : 1);

const isShown = (exercise: TrainingExercise, reps: number) =>
  SETS.some((set) => Number(exercise[`param_${repsOf(exercise)}_data_${set}`]) === reps);

const exercisesOf = ({ getState }: Device, session: TrainingSession) => {
  const { blockLookup, exerciseLookup } = getState().training;
  return session.blocks
    .flatMap((id) => find(blockLookup, id)?.exercises ?? [])
    .flatMap((id) => find(exerciseLookup, id) ?? []);
};

/** What stands on the calendar of the athlete. */
function sessionsOn({ getState, athleteId }: Device) {
  const { dateLookup, contextDateLookup, sessionLookup } = getState().training;
  const days = athleteId ? contextDateLookup[athleteId] : dateLookup;
  return Object.entries(days).flatMap(([day, ids]) =>
    ids.flatMap((id) => {
      const session = find(sessionLookup, id);
      return session ? { day, session } : [];
    }),
  );
}

/** The same for everybody who looks at it. */
const readCalendar = (device: Device) =>
  Object.fromEntries(
    sessionsOn(device).map(({ day, session }) => [
      `${session.title} ${session.id}`,
      {
        day,
        rpe: session.rpe ?? null,
        notes: session.notes ?? '',
        exercises: exercisesOf(device, session).map((exercise) => [
          exercise.id,
          exercise.title,
          ...SETS.slice(0, exercise.instanceSetCount).map(
            (set) => `${exercise[`param_${repsOf(exercise)}_data_${set}`]} ${exercise[`param_${set}_made`]}`,
          ),
        ]),
      },
    ]),
  );

async function walk(seed: number) {
  jest.setSystemTime(new Date(2026, 2, 11, 12));
  const random = createRandom(seed);
  const person = server.join(random.isTrue(0.5), getToday());
  const { athlete } = person;
  const isAthleteMetric = random.isTrue(0.5);
  const asAthlete = () =>
    openDevice(
      random,
      { ...person, personalTeamId: athlete.personalTeamId, session: server.logIn(athlete.id) },
      isAthleteMetric,
      null,
    );
  const asCoach = () =>
    openDevice(random, { ...person, session: server.logIn(person.session.id) }, false, athlete.id);
  const devices = [await asAthlete(), await asAthlete(), await asCoach()];
  for (const device of devices) device.load();
  await seconds(10);

  const done: Done[] = [];
  /** What was entered last, and where it is to stand in the end. */
  const last = new Map<string, { value: unknown; read: (session: TrainingSession) => unknown }>();
  const deleted = new Set<number>();
  let number = 1000;

  function logSet(device: Device) {
    const { session } = random.oneOf(sessionsOn(device));
    const exercises = exercisesOf(device, session);
    if (exercises.length === 0) return;
    // Who trains it without having heard of a move may leave it where it was.
    const day = `${session.id} day`;
    if (last.get(day)?.value !== session.dateString) last.delete(day);
    const exercise = random.oneOf(exercises);
    const set = (1 + random.upTo(Math.max(1, exercise.instanceSetCount))) as SetNumber;
    const isTicked = random.isTrue(0.2);
    const place = `${session.id} ${exercise.exerciseId} ${set}`;
    const shown = Number(exercise[`param_${repsOf(exercise)}_data_${set}`]);
    number += 1;
    device.dispatch(
      device.updateExerciseAndBlock({
        id: exercise.id,
        [`param_${set}_made`]: MADE,
        ...(!isTicked && { [`param_${repsOf(exercise)}_data_${set}`]: String(number) }),
      }),
    );
    if (isTicked) return;
    for (const earlier of done) {
      if (earlier.place === place || earlier.reps === shown) earlier.mayBeGone = true;
    }
    done.push({
      by: device,
      place,
      sessionId: session.id,
      exerciseId: exercise.id,
      libraryId: exercise.exerciseId,
      reps: number,
    });
  }

  /** What the server has by now may go with what is swapped or deleted; what it has yet to hear comes to stay. */
  function forget(isMeant: (set: Done) => boolean, by: Device) {
    for (const set of done) {
      const isHeard = find(set.by.getState().training.exerciseLookup, set.exerciseId)?.saved !== false;
      if (isMeant(set) && (isHeard || set.by === by)) set.mayBeGone = true;
    }
  }

  function reflect(device: Device) {
    const { session } = random.oneOf(sessionsOn(device));
    const [notes, rpe] = [`Felt like ${random.upTo(1000)}`, 1 + random.upTo(10)];
    const changes = random.oneOf([{ notes }, { rpe }, { notes, rpe }]);
    device.dispatch(device.updateSession({ id: session.id, ...changes }));
    for (const [field, value] of Object.entries(changes)) {
      // Who leaves it as it was has entered nothing.
      if (value === session[field as 'notes' | 'rpe']) continue;
      last.set(`${session.id} ${field}`, {
        value,
        read: (now) => now[field as 'notes' | 'rpe'],
      });
    }
  }

  function move(device: Device) {
    const { session } = random.oneOf(sessionsOn(device));
    const value = addDays(getToday(), random.upTo(4) - 2);
    if (value === session.dateString) return;
    device.dispatch(device.rescheduleSessionAction(session, value));
    // That brings nothing back.
    if (deleted.has(session.id)) return;
    last.set(`${session.id} day`, { value, read: (now) => now.dateString });
  }

  function rename(device: Device) {
    const { session } = random.oneOf(sessionsOn(device));
    if (!session.title.startsWith('Own') || device.athleteId) return;
    const title = `Own ${random.upTo(1000)}`;
    device.dispatch({ type: 'save-session-data', session: { id: session.id, title } });
    device.dispatch(device.saveSessionTitle(session.id));
    if (!deleted.has(session.id)) last.set(`${session.id} title`, { value: title, read: (now) => now.title });
  }

  async function swap(device: Device) {
    const { session } = random.oneOf(sessionsOn(device));
    const exercises = exercisesOf(device, session);
    if (exercises.length === 0) return;
    const [exercise, other] = [random.oneOf(exercises), random.oneOf(exercises)];
    forget(({ by, reps }) => by === device && isShown(exercise, reps), device);
    await end(device.dispatch(device.swapExercise(exercise.id, other.exerciseId)));
  }

  async function remove(device: Device) {
    const own = sessionsOn(device).filter(({ session }) => session.title.startsWith('Own'));
    if (own.length === 0 || device.athleteId) return;
    const { session } = random.oneOf(own);
    const exercises = exercisesOf(device, session);
    if (exercises.length === 0) return;
    const exercise = random.oneOf(exercises);
    const { id, workoutSetExerciseId } = exercise;
    forget(({ exerciseId, reps }) => exerciseId === id || isShown(exercise, reps), device);
    await end(
      workoutSetExerciseId
        ? device.removeExerciseFromPersonalCalendarWorkout(workoutSetExerciseId)
        : device.removeAddedExerciseFromSession(id),
    );
    device.dispatch(device.reloadSession(session.id));
  }

  async function deleteSession(device: Device) {
    const { session } = random.oneOf(sessionsOn(device));
    const isOwn = session.title.startsWith('Own');
    if (isOwn === (device.athleteId !== null)) return;
    forget(({ sessionId }) => sessionId === session.id, device);
    for (const key of last.keys()) if (key.startsWith(`${session.id} `)) last.delete(key);
    deleted.add(session.id);
    await end(device.dispatch(device.deleteProgramWorkout(session.programWorkoutId)));
  }

  const turnPage = (device: Device) => {
    if (device.getState().openSession) {
      if (random.isTrue(0.5)) device.dispatch(device.stopLogging());
      else device.dispatch(device.turnToPage(random.oneOf(device.selectLoggingPages(device.getState()))));
      return;
    }
    const { session } = random.oneOf(sessionsOn(device));
    device.dispatch(device.startLogging(session.id));
  };

  const listen = (device: Device) => {
    const { openSession } = device.getState();
    if (openSession) device.dispatch(device.reloadSession(openSession.sessionId, { isAskedFor: false }));
    else device.load();
  };

  for (let actions = 0; actions < ACTIONS_A_RUN; actions += 1) {
    const device = random.oneOf(devices);
    if (random.isTrue(0.15)) device.connection.weather = random.oneOf(['fine', 'bad', 'none', 'none']);
    if (sessionsOn(device).length > 0) {
      const act = random.oneOf([
        ...Array(12).fill(logSet),
        ...[reflect, reflect, rename, move, turnPage, turnPage, listen, listen, swap, remove],
        ...(random.isTrue(0.3) ? [deleteSession] : []),
      ]);
      await act(device);
    }
    await seconds(random.oneOf([2, 5, 60, 600]));
  }

  for (const { connection, dispatch, stopLogging } of devices) {
    connection.weather = 'fine';
    dispatch(stopLogging());
  }
  for (const _round of [1, 2]) {
    for (const device of devices) {
      device.dispatch(device.synchronizeTraining(device.load));
      await seconds(400);
    }
  }

  const fresh = [await asAthlete(), await asCoach()];
  for (const device of fresh) device.load();
  await seconds(10);
  const [ofAthlete, ofCoach] = fresh;
  for (const device of devices) {
    expect(device.getUnsavedItems(device.getState().training)).toMatchObject({ unsavedItemCount: 0 });
    expect(readCalendar(device)).toEqual(readCalendar(device.athleteId ? ofCoach : ofAthlete));
  }

  const lost = done.filter(({ mayBeGone, sessionId, libraryId, reps }) => {
    if (mayBeGone) return false;
    const session = find(ofAthlete.getState().training.sessionLookup, sessionId);
    const exercises = session ? exercisesOf(ofAthlete, session) : [];
    return !exercises.some(
      (exercise) =>
        exercise.exerciseId === libraryId &&
        SETS.some(
          (set) =>
            Number(exercise[`param_${set}_made`]) === MADE &&
            Number(exercise[`param_${repsOf(exercise)}_data_${set}`]) === reps,
        ),
    );
  });
  expect(lost.map(({ by, ...set }) => ({ ...set, by: devices.indexOf(by) }))).toEqual([]);

  for (const [key, { value, read }] of last) {
    const session = find(ofAthlete.getState().training.sessionLookup, Number.parseInt(key, 10));
    // Nobody keeps one that was deleted and not logged in since.
    if (session) expect([key, read(session)]).toEqual([key, value]);
  }
  for (const device of [...devices, ...fresh]) device.kill();
}

test('whatever two people and three devices do in the same sessions, nothing that was done is lost', async () => {
  await walkAll(seedsUpTo(16), walk);
});
