/** @jest-environment ./src/training/journey/environment.ts */
import { getToday } from '@/common/weeks';
import { entries, find } from '../lookup';
import { type Device, openDevice } from './devices';
import { createRandom } from './random';
import type { Server } from './server';
import { seconds } from './time';

declare const server: Server;

test('what one tab of a browser has not heard of is not taken back in another', async () => {
  const person = server.join(false, getToday());
  const open = (storage: Map<string, string>) => openDevice(null, storage, createRandom(1), person, false);
  const browser = new Map();
  const [phone, behind, current] = [await open(new Map()), await open(browser), await open(browser)];
  const load = async (device: Device) => {
    device.load();
    await seconds(10);
  };
  for (const device of [phone, behind]) await load(device);
  const scored = entries(phone.getState().training.blockLookup).find(([, block]) => block.hasLeaderboard);
  const id = scored?.[0] ?? 0;
  phone.dispatch(phone.setLeaderboardValue({ id }, 220, 1));
  await seconds(10);
  await load(current);

  behind.dispatch(behind.openCell({ blockId: id }));
  behind.dispatch(behind.toggleRx());
  // The other one sends it.
  behind.connection.weather = 'none';
  behind.dispatch(behind.saveValue());
  await seconds(1);
  current.dispatch(current.synchronizeTraining(current.load));
  await seconds(10);
  behind.connection.weather = 'fine';
  for (const device of [behind, current, phone]) {
    await load(device);
    const { leaderboardValue, rx } = find(device.getState().training.blockLookup, id) ?? {};
    expect([Number(leaderboardValue), Number(rx)]).toEqual([220, 0]);
  }
});
