/** @jest-environment ./src/training/journey/environment.ts */
import { getToday } from '@/common/weeks';
import { entries, find } from '../lookup';
import type { SetNumber } from '../sets';
import { type Device, openDevice } from './devices';
import { createRandom } from './random';
import type { Server } from './server';
import { seconds } from './time';

declare const server: Server;

const load = async (device: Device) => {
  device.load();
  await seconds(10);
};

/** A phone and two tabs of one browser. The phone, and the first tab, have loaded the training. */
async function openThree() {
  const person = server.join(false, getToday());
  const open = (storage: Map<string, string>) => openDevice(null, storage, createRandom(1), person, false);
  const browser = new Map();
  const [phone, behind, current] = [await open(new Map()), await open(browser), await open(browser)];
  for (const device of [phone, behind]) await load(device);
  const scored = entries(phone.getState().training.blockLookup).find(([, block]) => block.hasLeaderboard);
  const id = scored?.[0] ?? 0;
  const readScore = ({ getState }: Device) => {
    const { leaderboardValue, rx } = find(getState().training.blockLookup, id) ?? {};
    return [Number(leaderboardValue), Number(rx)];
  };
  return { phone, behind, current, id, readScore };
}

/** The first tab sends what it has heard of; the other one has a signal only later. The phone loads it all. */
async function sendFromBoth({ phone, behind, current }: Record<'phone' | 'behind' | 'current', Device>) {
  await seconds(1);
  behind.dispatch(behind.synchronizeTraining(behind.load));
  await seconds(10);
  current.connection.weather = 'fine';
  await seconds(120);
  await load(phone);
}

test('what one tab of a browser has not heard of is not taken back in another', async () => {
  const { phone, behind, current, id, readScore } = await openThree();
  phone.dispatch(phone.setLeaderboardValue({ id }, 220, 1));
  const { sessionId = 0 } = find(phone.getState().training.blockLookup, id) ?? {};
  const readFeeling = ({ getState }: Device) => {
    const { rpe, notes } = find(getState().training.sessionLookup, sessionId) ?? {};
    return [rpe, notes];
  };
  phone.dispatch(phone.updateSession({ id: sessionId, rpe: 9 }));
  await seconds(10);
  await load(current);

  behind.dispatch(behind.updateSession({ id: sessionId, rpe: null, notes: 'Hard' }));
  behind.dispatch(behind.openCell({ blockId: id }));
  behind.dispatch(behind.toggleRx());
  // Without a signal here, the other tab sends the score.
  behind.connection.weather = 'none';
  behind.dispatch(behind.saveValue());
  await seconds(1);
  current.dispatch(current.synchronizeTraining(current.load));
  await seconds(10);
  behind.connection.weather = 'fine';
  for (const device of [behind, current, phone]) {
    await load(device);
    expect([readScore(device), readFeeling(device)]).toEqual([
      [220, 0],
      [9, 'Hard'],
    ]);
  }
});

test('what another tab of the browser has not sent is not taken for saved', async () => {
  const { phone, behind, current, id, readScore } = await openThree();
  phone.dispatch(phone.setLeaderboardValue({ id }, null, 0));
  await seconds(10);
  await load(current);

  // The score is entered again. The other tab still has it from before: to that one it is no news.
  current.connection.weather = 'none';
  current.dispatch(current.setLeaderboardValue({ id }, 220, 1));
  await sendFromBoth({ phone, behind, current });
  expect(readScore(phone)).toEqual([220, 1]);
});

test('nor is a set that it has not sent, when it sends the next one', async () => {
  const { phone, behind, current } = await openThree();
  const exercises = entries(phone.getState().training.exerciseLookup);
  const [exerciseId] = exercises.find(([, { instanceSetCount }]) => instanceSetCount > 1) ?? [0];
  const log = (device: Device, set: SetNumber, value: number) =>
    device.dispatch(device.writeCell({ exerciseId, set, param: 1 }, { value, isMade: true }));
  for (const [value, reader] of [
    [11, behind],
    [12, current],
  ] as const) {
    log(phone, 1, value);
    await seconds(10);
    await load(reader);
  }

  // The first set gets the value that the other tab still has for it: to that one only the second set is news.
  current.connection.weather = 'none';
  log(current, 1, 11);
  log(current, 2, 8);
  await sendFromBoth({ phone, behind, current });
  expect(find(phone.getState().training.exerciseLookup, exerciseId)).toMatchObject({
    param_1_data_1: 11,
    param_1_data_2: 8,
  });
});
