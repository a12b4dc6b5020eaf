/*
 * Checks how the app gets along with the phone around it: pickers, touches, storage, the key
 * chain, links and sounds. Most tests call `start`, which loads the app's modules anew, while
 * `device` stays the same object and so carries the phone's state from one start to the next.
 * `beforeEach` empties only its folder. Where the two platforms differ, `device.isIos` decides
 * what is expected.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { DateSelector } from '@/common/kit/fields/DateSelector';
import { IntensitySlider } from '@/logging/finish/IntensitySlider';
import { TIMER_SOUNDS } from '@/timers/sounds';
import { device } from './device/device';

/** The modules as the next start of the app loads them. */
function start() {
  // Without this, `require` would return the modules already loaded, along with whatever their
  // variables hold. Now only what was written to the files or the key chain can reach the next
  // start.
  jest.resetModules();
  return {
    storage: require('@/platform/storage/storage') as typeof import('@/platform/storage/storage'),
    secrets: require('@/platform/storage/secureStorage') as typeof import('@/platform/storage/secureStorage'),
    theme: require('@/platform/storage/themeChoice') as typeof import('@/platform/storage/themeChoice'),
    links: require('@/platform/device/links') as typeof import('@/platform/device/links'),
    restart: (require('@/platform/device/restart') as typeof import('@/platform/device/restart')).restart,
    startUpdate: (require('@/platform/device/updates') as typeof import('@/platform/device/updates'))
      .startUpdate,
    playClip: (require('@/platform/media/sound') as typeof import('@/platform/media/sound')).playClip,
    keepTicking: (
      require('@/platform/services/keepTicking') as typeof import('@/platform/services/keepTicking')
    ).keepTicking,
  };
}

beforeEach(() => {
  rmSync(device.folder, { recursive: true, force: true });
  mkdirSync(device.folder);
});

/** The chosen end date becomes the start date, too, as where a program is placed. */
function Form({ onChange }: { onChange: (date: string) => void }) {
  // Empty until "End" is confirmed, so "Start" has a first value that differs from its present
  // one.
  const [date, setDate] = useState('');
  return (
    <>
      <DateSelector value={date} displayValue={date} onDateChange={onChange} aria-label="Start" />
      <DateSelector value="2031-05-06" displayValue="" onDateChange={setDate} aria-label="End" />
    </>
  );
}

test('a date opens on its present value, not on its first', async () => {
  const onChange = jest.fn();
  await render(<Form onChange={onChange} />);
  for (const name of ['End', 'Start']) {
    await fireEvent.press(screen.getByLabelText(name));
    // The iPhone's picker waits for "Done", and must be gone before the next one opens, or its
    // button could be pressed again. Android's dialog in `device` confirms by itself the date it
    // was opened with.
    if (device.isIos) {
      await fireEvent.press(await screen.findByText('Done'));
      await waitFor(() => expect(screen.queryByText('Done')).toBeNull());
    }
    // Android's dialog answers through a promise. The date chosen as "End" has to be rendered
    // before "Start" is pressed, which would otherwise open on the empty value.
    await act(() => new Promise(setImmediate));
  }
  await waitFor(() => expect(onChange).toHaveBeenCalledWith('2031-05-06'));
});

test('a finger that moves the intensity does not scroll the page', async () => {
  await render(<IntensitySlider value={3} onChange={() => {}} />);
  const touch = { nativeEvent: { pageX: 100 } };
  // Only if the slider answers true does React Native keep Android's scroll views from taking over the finger.
  expect(await fireEvent(screen.getByLabelText('Intensity'), 'responderGrant', touch)).toBe(true);
});

test('a new installation knows nothing of its former user; a locked phone forgets nobody', async () => {
  // The key chain still has an entry while the folder is empty, as after the app was removed and
  // installed again.
  device.keyChain.set('session', 'former');
  const first = start();
  expect(await first.secrets.getItem('session')).toBeNull();
  await first.secrets.setItem('session', 'mine');

  device.isLocked = true;
  device.setAppState('background');
  // Not awaited yet: the key chain throws while the phone is locked, and the 50 ms leave time for
  // that to happen. The answer has to wait for the unlocking instead of being null. `isLocked` is
  // cleared before `setAppState`, because listeners run at once and would still find the phone
  // locked.
  const session = start().secrets.getItem('session');
  await new Promise((resolve) => setTimeout(resolve, 50));
  device.isLocked = false;
  device.setAppState('active');
  expect(await session).toBe('mine');
});

test('only an iPhone has a health store, though its package comes with every build', () => {
  jest.doMock('@kingstinct/react-native-healthkit', () => ({}), { virtual: true });
  // The module may be loaded already, without the mock. Clearing the registry keeps the factory
  // given to `doMock`, so the next `require` gets it.
  jest.resetModules();
  const { healthStore }: typeof import('@/platform/services/health') = require('@/platform/services/health');
  expect(healthStore !== undefined).toBe(device.isIos);
});

test('rows are read and written at the same time', async () => {
  const { storage, theme } = start();
  const work = Array.from({ length: 30 }, (_, i) => [
    storage.writeRows(new Map([[`main/${i}`, `${i}`]])),
    storage.readRows('main/'),
    theme.setTheme('dark'),
  ]);
  await Promise.all(work.flat());
  await storage.removeRows('main/1');
  // `removeRows` takes a prefix: "main/1" matches itself and "main/10" to "main/19", so 11 of the
  // 30 rows go and 19 stay.
  expect(await storage.readRows('main/')).toHaveLength(19);
  expect(start().theme.storedThemeChoice).toBe('dark');
});

test('the link that started the app is followed once, whatever restarts; the next time it is followed again', async () => {
  const follow = jest.fn();
  const open = async () => {
    const app = start();
    app.links.onLink(follow);
    // The storage does one call after the other: after these, what the app itself reads and writes at its start is done.
    for (let turn = 0; turn < 4; turn++) await app.storage.getItem('any');
    return app;
  };
  device.firstLink = 'vantorix://#/training?pwId=7';
  const app = await open();
  await app.restart();
  const again = await open();
  await again.startUpdate();
  // The third start follows `startUpdate` as the second followed `restart`, so neither may follow
  // the link again. No restart comes before the fourth, which counts as a new start by the same
  // link: the second call.
  await open();
  expect(follow.mock.calls).toEqual([[device.firstLink]]);
  await open();
  expect(follow).toHaveBeenCalledTimes(2);
});

test('a damaged file is set aside, which is said once, and the app goes on with a new one', async () => {
  writeFileSync(join(device.folder, 'vantorix.db'), 'no database'.repeat(1000));
  const { storage, theme } = start();
  expect(theme.storedThemeChoice).toBe('');
  // Only the first use fails. The write after it already goes to the new file, and the next start
  // reads that row without an error.
  await expect(storage.readRows('main/')).rejects.toThrow('damaged');
  await storage.setItem('main/a', 'new');

  expect(await start().storage.readRows('main/')).toEqual([['main/a', 'new']]);
});

test('a long timer is heard to its end, whatever pauses the sounds, and keeps none of them', () => {
  jest.useFakeTimers();
  const { audio, isIos } = device;
  const { playClip, keepTicking } = start();
  const stop = keepTicking(() => {}, 50, false);
  // A clip lasts 3600 ms, so each one ends before the next begins. Android in `audio` plays
  // nothing while more than 40 players exist: if none were released, the count would fall short of
  // 60.
  for (let count = 0; count < 60; count++) {
    playClip(TIMER_SOUNDS.GO);
    jest.advanceTimersByTime(4000);
  }
  expect(audio.heard).toBe(60);

  playClip(TIMER_SOUNDS.GO);
  audio.takeOffHeadphones();
  jest.advanceTimersByTime(1000);
  // An iPhone lets the app run only while something plays.
  expect([...audio.players].some((player) => player.playing)).toBe(isIos);

  stop();
  jest.advanceTimersByTime(10_000);
  // The clip cut short by the headphones never reports its end, since pausing cleared its timeout.
  // Its player has to be released all the same.
  expect(audio.players.size).toBe(0);
  jest.useRealTimers();
});

test('what could not be read while the phone was full is there once it has room', async () => {
  await start().storage.setItem('main/notes', '"Of before"');
  const isFull = jest.spyOn(DatabaseSync.prototype, 'exec').mockImplementation(() => {
    throw new Error('database or disk is full');
  });
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  const { storage } = start();
  // Loaded after `start`, without another reset, so that it shares the instance of the storage
  // that this test reads.
  const {
    createPersistence,
  }: typeof import('@/core/device/persistence') = require('@/core/device/persistence');
  const onReadLate = jest.fn();
  const onWriteFailed = jest.fn();
  const persistence = createPersistence(
    { getState: () => ({ notes: 'Felt strong' }), subscribe() {} },
    {
      ...{ slices: ['notes'], maps: [], soon: [], onReadLate, onWriteFailed },
      ...{ tryOn() {}, getUnsent: () => undefined, onUnreadable() {} },
    },
  );
  await persistence.restore();
  persistence.start();
  await persistence.write();
  expect(onWriteFailed).toHaveBeenCalledTimes(1);
  isFull.mockRestore();
  log.mockRestore();

  // With room again, the old notes are read and handed over before the present ones replace them.
  // In the other order "Of before" would be lost.
  await persistence.write();
  expect(onReadLate).toHaveBeenCalledWith({ notes: 'Of before' });
  expect(await storage.readRows('')).toEqual([['main/notes', '"Felt strong"']]);
});
