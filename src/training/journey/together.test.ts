/** @jest-environment ./src/training/journey/environment.ts */

import {
  LEADERBOARD_TYPE_ENUM,
  PARAM_TYPE_CALORIES,
  PARAM_TYPE_LINEAR,
  PARAM_TYPE_REPS,
  PARAM_TYPE_WEIGHT,
  PARAM_TYPE_WEIGHT_PERCENT,
} from '@/common/parameterTypes';
import { addDays, getToday } from '@/common/weeks';
import { entries, find } from '../lookup';
import { isSetLogged, MADE, SETS, type SetNumber } from '../sets';
import { convertWeight, type TrainingExercise, type TrainingSession } from '../trainingTransform';
import { type Device, exercisesOf, loadOf, openDevice, readCalendar, repsOf, sessionsOn } from './devices';
import { typeOnKeypad } from './entering';
import { createRandom } from './random';
import { seedsUpTo, walkAll } from './seeds';
import type { Server } from './server';
import { end, seconds } from './time';

declare const server: Server;

const ACTIONS_A_RUN = 60;
const HOUR_MS = 3_600_000;
const COUNTS: number[] = [PARAM_TYPE_REPS, PARAM_TYPE_CALORIES];
const LOADS = [PARAM_TYPE_WEIGHT, PARAM_TYPE_WEIGHT_PERCENT, PARAM_TYPE_LINEAR];
/** Reps that are typed here are larger than this, and those of a plan smaller. */
const FIRST_NUMBER = 1000;

/** A weight as it was typed. */
type Load = { text: string; isMetric: boolean };

/** A set that somebody has done. Its number is given once, so that it is found again wherever it stands. */
type Done = {
  by: Device;
  /** In which session, of which exercise, and which set it was. */
  place: string;
  sessionId: number;
  exerciseId: number;
  libraryId: number;
  reps: number;
  load?: Load | false;
  /** Another device has put another value there since, or somebody has taken it away knowingly. */
  mayBeGone?: boolean;
};

const isShown = (exercise: TrainingExercise, reps: number) =>
  SETS.some((set) => Number(exercise[`param_${repsOf(exercise)}_data_${set}`]) === reps);

/** In the other unit it is rounded to a tenth. */
function isSameLoad({ text, isMetric }: Load, found: unknown, isFoundMetric: boolean) {
  if (isMetric === isFoundMetric) return Number(found) === Number(text);
  return Math.abs(Number(found) - convertWeight(Number(text), isFoundMetric)) < 0.11;
}

async function walk(seed: number) {
  const random = createRandom(seed);
  // Some train over midnight.
  jest.setSystemTime(new Date(2026, 2, 11, random.oneOf([12, 22])));
  const today = getToday();
  const person = server.join(random.isTrue(0.5), today);
  const { athlete } = person;
  const isAthleteMetric = random.isTrue(0.5);
  const asAthlete = (session = server.logIn(athlete.id), storage = new Map()) => {
    const owner = { ...person, personalTeamId: athlete.personalTeamId, session };
    return openDevice(null, storage, random, owner, isAthleteMetric);
  };
  const asCoach = () =>
    openDevice(athlete.id, new Map(), random, { ...person, session: server.logIn(person.session.id) }, false);
  const browser = [server.logIn(athlete.id), new Map()] as const;
  const tabs = [await asAthlete(...browser), await asAthlete(...browser)];
  const [phone, coach] = [await asAthlete(), await asCoach()];
  const devices = [phone, ...tabs, coach];
  for (const device of devices) device.load();
  await seconds(10);

  const done: Done[] = [];
  /** The reps that somebody has ticked off as they stood there. */
  const ticked = new Set<number>();
  /** What was entered last, and where it is to stand in the end. */
  const last = new Map<string, { value: unknown; read: (now: TrainingSession, device: Device) => unknown }>();
  const deleted = new Set<number>();
  let isLoadNew = false;
  let number = FIRST_NUMBER;

  const placeOf = ({ sessionId, exerciseId }: TrainingExercise, set: SetNumber) =>
    `${sessionId} ${exerciseId} ${set}`;

  /** Something else is entered in a set: what was done there before, by whomever, may be gone. */
  function replace(exercise: TrainingExercise, set: SetNumber) {
    const shown = Number(exercise[`param_${repsOf(exercise)}_data_${set}`]);
    for (const earlier of done) {
      if (earlier.place === placeOf(exercise, set) || earlier.reps === shown) earlier.mayBeGone = true;
    }
  }

  /** Somebody who trains without having heard of a move may leave the session where it was. */
  function train({ id, dateString }: TrainingSession) {
    if (last.get(`${id} day`)?.value !== dateString) last.delete(`${id} day`);
  }

  function openSet(device: Device) {
    const { session } = random.oneOf(sessionsOn(device));
    const exercises = exercisesOf(device, session);
    if (exercises.length === 0) return;
    train(session);
    const exercise = random.oneOf(exercises);
    const set = (1 + random.upTo(Math.max(1, exercise.instanceSetCount))) as SetNumber;
    const isTicked = random.isTrue(0.2);
    if (!isTicked || isSetLogged(exercise, set)) replace(exercise, set);
    if (isTicked) {
      ticked.add(Number(exercise[`param_${repsOf(exercise)}_data_${set}`]));
      device.dispatch(device.toggleSet(exercise.id, set));
      return;
    }
    number += 1;
    const param = loadOf(exercise);
    if (param) {
      device.dispatch(device.openCell({ exerciseId: exercise.id, set, param }));
      if (random.isTrue(0.1)) device.dispatch(device.setMetric(random.isTrue(0.5)));
      const load = String((1 + random.upTo(3000)) / random.oneOf([1, 2, 10]));
      typeOnKeypad(device, load);
      // A load that is typed as it stood changes nothing.
      isLoadNew = load !== String(exercise[`param_${param}_data_${set}`]);
    }
    device.dispatch(device.openCell({ exerciseId: exercise.id, set, param: repsOf(exercise) }));
    typeOnKeypad(device, String(number));
  }

  /** Notes of exercises, and scores, go into their records when the writing ends. */
  function write(device: Device, end: () => void) {
    const before = device.getState().training;
    end();
    const after = device.getState().training;
    for (const [id, { sessionId, notes }] of entries(after.exerciseLookup)) {
      if (notes === find(before.exerciseLookup, id)?.notes || deleted.has(sessionId)) continue;
      // A save carries the whole exercise: with a set from before, a note may begin the session.
      const session = find(after.sessionLookup, sessionId);
      if (session) train(session);
      // Tabs that know different exercises there do not hear of each other's notes, and send them in any order.
      const known = tabs.map((tab) => find(tab.getState().training.exerciseLookup, id)?.exerciseId);
      if (tabs.includes(device) && known[0] !== known[1]) {
        last.delete(`${sessionId} notes of ${id}`);
        continue;
      }
      last.set(`${sessionId} notes of ${id}`, {
        value: notes,
        read(session, reader) {
          const exercises = exercisesOf(reader, session);
          // When the exercise was swapped, its notes go with its sets to a place of their own. It may also have been taken out.
          const isThere = exercises.some((exercise) => exercise.notes === notes);
          return isThere ? notes : (exercises.find((exercise) => exercise.id === id) ?? { notes }).notes;
        },
      });
    }
    for (const [id, { sessionId, leaderboardValue, isMetric = false, rx }] of entries(after.blockLookup)) {
      const known = find(before.blockLookup, id);
      if (deleted.has(sessionId)) continue;
      const load = { text: String(leaderboardValue), isMetric };
      if (leaderboardValue !== known?.leaderboardValue) {
        last.set(`${sessionId} score of ${id}`, {
          value: load.text,
          read(_session, { getState }) {
            const block = find(getState().training.blockLookup, id);
            const found = block?.leaderboardValue;
            const isWeight = block?.leaderboardType === LEADERBOARD_TYPE_ENUM.WEIGHT;
            return isWeight && isSameLoad(load, found, block.isMetric === true) ? load.text : String(found);
          },
        });
      }
      if (rx !== known?.rx) {
        last.set(`${sessionId} rx of ${id}`, {
          value: rx,
          read: (_session, { getState }) => find(getState().training.blockLookup, id)?.rx,
        });
      }
    }
  }

  function score(device: Device) {
    const { session } = random.oneOf(sessionsOn(device));
    const { blockLookup } = device.getState().training;
    const blockId = session.blocks.find((id) => find(blockLookup, id)?.hasLeaderboard);
    if (!blockId) return;
    device.dispatch(device.openCell({ blockId }));
    if (random.isTrue(0.6)) typeOnKeypad(device, String(1 + random.upTo(300)));
    if (random.isTrue(0.3)) device.dispatch(device.toggleRx());
  }

  /** Whatever the person does next, what stands on the keypad is kept. The load was typed before, and may be another by now. */
  function closeKeypad(device: Device, isOfSet = false) {
    const { editedCell: cell, loggingInput, training } = device.getState();
    const record =
      cell &&
      ('blockId' in cell
        ? find(training.blockLookup, cell.blockId)
        : find(training.exerciseLookup, cell.exerciseId));
    const session = record && find(training.sessionLookup, record.sessionId);
    if (session) train(session);
    if (cell && 'blockId' in cell) write(device, () => device.dispatch(device.saveValue()));
    if (!cell || !('exerciseId' in cell)) return;
    const before = find(training.exerciseLookup, cell.exerciseId);
    device.dispatch(device.saveValue(random.isTrue(0.9) ? { marksSet: true, takesZero: true } : {}));
    const exercise = find(device.getState().training.exerciseLookup, cell.exerciseId);
    if (!before || !exercise || !loggingInput) return;
    replace(before, cell.set);
    const { sessionId, exerciseId: libraryId, isMetric } = exercise;
    const place = placeOf(exercise, cell.set);
    const reps = Number(exercise[`param_${repsOf(exercise)}_data_${cell.set}`]);
    // A tick may have opened the keypad to ask for a missing number: without one no set was done.
    if (Number(exercise[`param_${cell.set}_made`]) !== MADE || reps <= FIRST_NUMBER) return;
    // A done set that was only looked at stands as this device knows it: another one may have changed it since.
    if (loggingInput.pristine && Number(before[`param_${cell.set}_made`]) === MADE) return;
    const param = isOfSet && isLoadNew && loadOf(exercise);
    const load = param && { text: String(exercise[`param_${param}_data_${cell.set}`]), isMetric };
    done.push({ by: device, place, sessionId, exerciseId: exercise.id, libraryId, reps, load });
  }

  /** What the server has by now may go with what is swapped or deleted; what it has yet to hear comes to stay. */
  function forget(isMeant: (set: Done) => boolean, by: Device) {
    for (const set of done) {
      const isHeard =
        server.knows(set.reps) ||
        find(set.by.getState().training.exerciseLookup, set.exerciseId)?.saved !== false;
      if (isMeant(set) && (isHeard || set.by.login === by.login)) set.mayBeGone = true;
    }
  }

  function reflect(device: Device) {
    const { session } = random.oneOf(sessionsOn(device));
    const [notes, rpe] = [`Felt like ${random.upTo(1000)}`, 1 + random.upTo(10)];
    const changes = random.oneOf([{ notes }, { rpe }, { notes, rpe }]);
    device.dispatch(device.updateSession({ id: session.id, ...changes }));
    for (const [field, value] of Object.entries(changes)) {
      // Leaving it as it was enters nothing.
      if (value === session[field as 'notes' | 'rpe']) continue;
      last.set(`${session.id} ${field}`, {
        value,
        read: (now) => now[field as 'notes' | 'rpe'],
      });
    }
  }

  /** Opens the notes of an exercise, and may write some. Others may write there, too, until these are closed. */
  function note(device: Device) {
    const { session } = random.oneOf(sessionsOn(device));
    const [exercise] = exercisesOf(device, session);
    if (!exercise) return;
    device.dispatch(device.openNotes({ exerciseId: exercise.id }));
    if (random.isTrue(0.5)) device.dispatch(device.typeNotes(`Note ${random.upTo(1000)}`));
  }

  function move(device: Device) {
    const { session } = random.oneOf(sessionsOn(device));
    const value = addDays(today, random.upTo(4) - 2);
    if (value === session.dateString) return;
    device.dispatch(device.rescheduleSessionAction(session, value));
    // A deleted session does not come back by being moved.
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
    forget(({ by, reps }) => by.login === device.login && isShown(exercise, reps), device);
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
    // Sets of it may have gone to a place of their own, when its kinds were changed.
    const isOfIt = ({ place }: Done) => place.startsWith(`${session.id} ${exercise.exerciseId} `);
    forget((set) => set.exerciseId === id || isOfIt(set) || isShown(exercise, set.reps), device);
    last.delete(`${session.id} notes of ${id}`);
    await end(
      device.run(() =>
        workoutSetExerciseId
          ? device.removeExerciseFromPersonalCalendarWorkout(workoutSetExerciseId)
          : device.removeAddedExerciseFromSession(id),
      ),
    );
    device.dispatch(device.reloadSession(session.id));
  }

  /** The plan of the own calendar is the athlete's: another kind of value, or another percentage. */
  async function planAnew(device: Device) {
    const own = sessionsOn(device).filter(({ session }) => session.title.startsWith('Own'));
    const exercises = own.flatMap(({ session }) => exercisesOf(device, session));
    const counted = exercises.filter((exercise) =>
      COUNTS.includes(exercise[`param_${repsOf(exercise)}_type`]),
    );
    if (counted.length === 0 || device.athleteId) return;
    const exercise = random.oneOf(counted);
    const changes = [
      { [`param_${repsOf(exercise)}_type`]: random.oneOf(COUNTS) },
      ...(loadOf(exercise) === 2 ? [{ param_2_type: random.oneOf(LOADS) }] : []),
      ...(exercise.param_2_type === PARAM_TYPE_WEIGHT_PERCENT
        ? [{ param_2_rx_2: 50 + random.upTo(50) }]
        : []),
    ];
    await end(device.dispatch(device.editOwnExercise(exercise.id, random.oneOf(changes))));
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

  /** In the settings. The others hear of it with their next calls. */
  function changeUnit({ dispatch, getState, post, userId }: Device) {
    const use_metric = !getState().user.use_metric;
    dispatch({ type: 'user-updated', key: 'use_metric', value: use_metric });
    const call = { path: `v5/users/${userId}`, method: 'PUT', body: { use_metric } } as const;
    dispatch(post('onboarding', 'Unit', call, { isChoice: true }));
  }

  /** The tabs of a browser have one connection, and one clock. */
  const machineOf = (device: Device) => (tabs.includes(device) ? tabs : [device]);

  function setClock(device: Device) {
    const aheadMs = (random.upTo(48) - 24) * HOUR_MS;
    for (const each of machineOf(device)) each.setClock(aheadMs);
  }

  for (let actions = 0; actions < ACTIONS_A_RUN; actions += 1) {
    const device = random.oneOf(devices);
    if (random.isTrue(0.15)) {
      const weather = random.oneOf(['fine', 'bad', 'none', 'none'] as const);
      for (const each of machineOf(device)) each.connection.weather = weather;
    }
    if (random.isTrue(0.03)) setClock(device);
    if (random.isTrue(0.03)) changeUnit(device);
    if (random.isTrue(0.1)) write(device, device.leave);
    if (sessionsOn(device).length > 0) {
      const act = random.oneOf([
        ...Array(12).fill(openSet),
        ...[
          reflect,
          reflect,
          note,
          note,
          score,
          score,
          rename,
          move,
          turnPage,
          turnPage,
          listen,
          listen,
          swap,
          remove,
          planAnew,
          planAnew,
        ],
        ...(random.isTrue(0.3) ? [deleteSession] : []),
      ]);
      if (act !== listen) {
        closeKeypad(device);
        write(device, () => device.dispatch(device.saveNotes()));
      }
      await act(device);
      if (random.isTrue(0.8)) closeKeypad(device, act === openSet);
    }
    await seconds(random.oneOf([2, 5, 60, 600]));
  }

  for (const device of devices) {
    device.connection.weather = 'fine';
    closeKeypad(device);
    write(device, () => device.dispatch(device.saveNotes()));
    device.dispatch(device.stopLogging());
    // The clocks of two devices agree to a second.
    await seconds(2);
  }
  for (const _round of [1, 2]) {
    for (const device of devices) {
      device.dispatch(device.synchronizeTraining(device.load));
      await seconds(400);
    }
  }

  const fresh = [await asAthlete(), await asCoach()];
  for (const device of fresh) device.load();
  await seconds(20);
  const [ofAthlete, ofCoach] = fresh;
  for (const device of devices) {
    expect(device.getUnsavedItems(device.getState().training)).toMatchObject({ unsavedItemCount: 0 });
    expect(readCalendar(device)).toEqual(readCalendar(device.athleteId ? ofCoach : ofAthlete));
  }

  // Nor is any set counted twice. Reps that stay in a swap may be done in both exercises. Two tabs, and two people who have
  // ticked off the same set, may each bring it as the kind that they know.
  const isOfTwo = (reps: number) =>
    ticked.has(reps) || done.some((set) => set.reps === reps && tabs.includes(set.by));
  const sets = sessionsOn(ofAthlete)
    .flatMap(({ session }) => exercisesOf(ofAthlete, session))
    .flatMap((exercise) =>
      SETS.filter((set) => Number(exercise[`param_${set}_made`]) === MADE)
        .map((set) => Number(exercise[`param_${repsOf(exercise)}_data_${set}`]))
        .filter((reps) => reps > FIRST_NUMBER)
        .map((reps) => {
          const kind = isOfTwo(reps) ? exercise[`param_${repsOf(exercise)}_type`] : '';
          return `${reps} of ${exercise.exerciseId} ${kind}`;
        }),
    );
  expect(sets.filter((set, index) => sets.indexOf(set) < index)).toEqual([]);

  const lost = done.filter(({ mayBeGone, sessionId, libraryId, reps, load }) => {
    if (mayBeGone) return false;
    const session = find(ofAthlete.getState().training.sessionLookup, sessionId);
    const exercises = session ? exercisesOf(ofAthlete, session) : [];
    return !exercises.some(
      (exercise) =>
        exercise.exerciseId === libraryId &&
        SETS.some((set) => {
          const param = loadOf(exercise);
          return (
            Number(exercise[`param_${set}_made`]) === MADE &&
            Number(exercise[`param_${repsOf(exercise)}_data_${set}`]) === reps &&
            (!load || !param || isSameLoad(load, exercise[`param_${param}_data_${set}`], exercise.isMetric))
          );
        }),
    );
  });
  expect(lost.map(({ by, ...set }) => ({ ...set, by: devices.indexOf(by) }))).toEqual([]);

  for (const [key, { value, read }] of last) {
    const session = find(ofAthlete.getState().training.sessionLookup, Number.parseInt(key, 10));
    // A session that was deleted, and not logged in since, is gone.
    if (session) expect([key, read(session, ofAthlete)]).toEqual([key, value]);
  }
  for (const device of [...devices, ...fresh]) device.kill();
}

test('whatever two people, three devices and two tabs do in the same sessions, nothing that was done is lost or counted twice', async () => {
  await walkAll(seedsUpTo(16), walk);
});
