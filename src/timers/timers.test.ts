/*
 * Runs the real store and engine against a fake clock and checks two things: which sounds are
 * played at which second, and what `positionAt` says at a given moment. The mocked `playClip`
 * writes each sound into `heard`, and `shown` turns the position into a short text. Time moves in
 * two ways: `pass` lets timers fire on the way, `moveClock` changes the clock without running any.
 * All tests share one store and one `heard`, so both are put in order around each test.
 */
import { getState, getStore } from '@/app/store';
import { formatTimerTime } from '@/common/time';
import { now } from '@/core/device/clock';
import { playClip } from '@/platform/media/sound';
import { pauseOrResumeTimer, startTimer, stopTimer } from './engine';
import { positionAt } from './position';
import { getCountIn, setUpKind, type TimerSetup } from './setup';
import { countRounds, setUpTimer, timerFolded } from './timer';

jest.mock('@/core/logger');
jest.mock('@/core/usage/EventTrackingService', () => ({ EventTrackingService: { track() {} } }));
jest.mock('@/platform/media/sound');
// A plain interval, so that the fake timers of Jest drive the ticks.
jest.mock('@/platform/services/keepTicking', () => ({
  keepTicking(tick: () => void, everyMs: number) {
    const ticking = setInterval(tick, everyMs);
    return () => clearInterval(ticking);
  },
}));
// Answers any sound with its own name, so that `heard` can be compared with names instead of audio
// files.
jest.mock('./sounds', () => ({ TIMER_SOUNDS: new Proxy({}, { get: (_, name) => name }) }));

const { dispatch } = getStore();

/** The sounds that can be heard, each with its second after the start of the first interval. */
const heard: string[] = [];

jest.mocked(playClip).mockImplementation(async (clip) => {
  // `startsAt` is the end of the count-in, so a sound within the count-in gets a negative second:
  // 3.1 seconds ahead is written as -3.1.
  const second = (now() - (getState().timer.startsAt ?? 0)) / 1000;
  // Drops SILENCE and LONG_SILENCE, which wake the speakers but cannot be heard.
  if (!String(clip).endsWith('SILENCE')) heard.push(`${second.toFixed(1)} ${clip}`);
});

/** What a display has to say. */
function shown() {
  const position = positionAt(getState().timer, now());
  switch (position.phase) {
    case 'idle':
      return 'idle';
    case 'countIn':
      return `count-in ${position.second ?? 'begins'}`;
    case 'up':
      return formatTimerTime(position.seconds, 1) + (position.isPaused ? ' paused' : '');
    case 'down': {
      const { round, title } = position.interval;
      return `${round} ${title} ${formatTimerTime(position.secondsLeft, 1)}`;
    }
  }
}

/**
 * Decimal seconds need not multiply to whole milliseconds, hence the rounding.
 */
const pass = (seconds: number) => jest.advanceTimersByTime(Math.round(seconds * 1000));

function start(setup: TimerSetup) {
  dispatch(setUpTimer(setup));
  dispatch(startTimer());
}

/** Starts it and waits until its count-in is over. */
function begin(setup: TimerSetup) {
  start(setup);
  const countIn = getCountIn(setup);
  // One second more than the count-in: the start is followed by a second without a number, so with
  // a count-in of 5 the first interval begins at second 6. A rest has none and begins at once.
  if (countIn) pass(countIn + 1);
}

const setVisibility = (value: 'hidden' | 'visible') => {
  // Without `configurable`, the property could not be defined again with the other value.
  Object.defineProperty(document, 'visibilityState', { configurable: true, value });
  document.dispatchEvent(new Event('visibilitychange'));
};

/** The device's clock goes on, or is set, while nothing in the app runs. */
const moveClock = (seconds: number) => jest.setSystemTime(Date.now() + seconds * 1000);

function sleep(seconds: number) {
  setVisibility('hidden');
  moveClock(seconds);
  setVisibility('visible');
}

const countInSeconds = 5;
const rest: TimerSetup = { kind: 'Rest', seconds: 60 };
const stopwatch: TimerSetup = { kind: 'Stopwatch', countInSeconds };
const emom: TimerSetup = { kind: 'Emom', countInSeconds, rounds: 3, roundSeconds: 30 };
const interval = { kind: 'Interval', countInSeconds } as const;

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2025-03-14T18:00:00') });
  setVisibility('visible');
  heard.length = 0;
});
afterEach(() => {
  // Stopped while the fake timers are still in place: an interval made by them has to be cleared
  // by their own `clearInterval`.
  dispatch(stopTimer());
  jest.useRealTimers();
});

test.each<[setup: TimerSetup, sounds: string[]]>([
  [rest, ['59.6 CHIME']],
  [stopwatch, ['-3.1 COUNT_DOWN_GO']],
  [{ kind: 'For Time', countInSeconds: 60 }, ['-3.1 COUNT_DOWN_GO']],
  [
    { kind: 'Amrap', countInSeconds, seconds: 61 },
    [
      '-3.1 COUNT_DOWN_GO',
      '30.0 HALFWAY_THERE',
      '50.9 TEN_SECONDS',
      '57.9 COUNT_DOWN_BEEPS',
      '60.9 LONG_TONE',
    ],
  ],
  [
    emom,
    [
      ...['-5.0 ROUND_1', '-3.1 COUNT_DOWN_GO'],
      ...['14.5 HALFWAY_THERE', '19.9 TEN_SECONDS', '24.0 ROUND_2', '26.9 COUNT_DOWN_BEEPS', '29.9 GO'],
      ...['44.5 HALFWAY_THERE', '49.9 TEN_SECONDS', '54.0 FINAL_ROUND', '56.9 COUNT_DOWN_BEEPS', '59.9 GO'],
      ...['74.5 HALFWAY_THERE', '79.9 TEN_SECONDS', '86.9 COUNT_DOWN_BEEPS', '89.9 LONG_TONE'],
    ],
  ],
  [
    { kind: 'Tabata', countInSeconds, rounds: 2, workSeconds: 20, restSeconds: 10 },
    [
      ...['-5.0 ROUND_1', '-3.1 COUNT_DOWN_GO'],
      ...['9.6 TEN_SECONDS', '16.9 COUNT_DOWN_BEEPS', '19.9 REST', '24.0 FINAL_ROUND', '26.9 COUNT_DOWN_GO'],
      ...['39.6 TEN_SECONDS', '46.9 COUNT_DOWN_BEEPS', '49.9 REST'],
    ],
  ],
  // Too short for what is said early.
  [
    { ...interval, rounds: 2, workSeconds: 5, restSeconds: 5 },
    [
      ...['-5.0 ROUND_1', '-3.1 COUNT_DOWN_GO', '1.9 COUNT_DOWN_BEEPS', '4.9 REST', '6.9 COUNT_DOWN_GO'],
      ...['11.9 COUNT_DOWN_BEEPS', '14.9 REST'],
    ],
  ],
  [{ ...interval, rounds: 0, workSeconds: 5, restSeconds: 5 }, ['-5.0 ROUND_1', '-3.1 COUNT_DOWN_GO']],
])('speaks each cue once: %j', (setup, sounds) => {
  start(setup);
  // Outlasts each countdown of the table, the longest taking 6 + 90 = 96 seconds. As the whole
  // list is compared, a sound played twice fails too.
  pass(200);
  expect(heard).toEqual(sounds);
});

test('the folded card counts in without a round', () => {
  dispatch(timerFolded(true));
  begin(emom);
  // The store is shared, and neither a set-up nor a stop changes `isFolded`: left folded, the card
  // would silence ROUND_1 in later tests.
  dispatch(timerFolded(false));
  expect(heard).toEqual(['-3.1 COUNT_DOWN_GO']);
});

test('rounds are called by their numbers up to 30', () => {
  // Work of 0 seconds has no room for a cue, so the calls come from the rests, each naming the
  // round after it: rest 29 calls ROUND_30, rests 30 and 31 call NEXT_ROUND, and rest 32 calls
  // FINAL_ROUND.
  begin({ ...interval, rounds: 33, workSeconds: 0, restSeconds: 10 });
  pass(330);
  const calls = heard.map((one) => one.split(' ')[1]).filter((name) => name.includes('ROUND'));
  expect(calls.slice(-5)).toEqual(['ROUND_29', 'ROUND_30', 'NEXT_ROUND', 'NEXT_ROUND', 'FINAL_ROUND']);
});

// The keys are seconds after the tap on the start, not after the first interval begins: with a
// count-in of 5, round 2 of the EMOM starts at 6 + 30 = 36.
test.each<[setup: TimerSetup, shownAt: Record<number, string>]>([
  [rest, { 0: '1 Rest 1:00.0', 59.9: '1 Rest 0:00.1', 60: 'idle' }],
  [
    stopwatch,
    {
      0: 'count-in begins',
      1: 'count-in 5',
      5.9: 'count-in 1',
      6: 'count-in 0',
      6.5: '0:00.5',
      3731.5: '1:02:05.5',
    },
  ],
  [
    emom,
    {
      6.5: '1 Round 1 0:29.5',
      35.9: '1 Round 1 0:00.1',
      36: '2 Round 2 0:30.0',
      95.9: '3 Round 3 0:00.1',
      96: 'idle',
    },
  ],
  [
    { ...interval, rounds: 2, workSeconds: 60, restSeconds: 30 },
    { 65: '1 Work 0:01.0', 66: '1 Rest 0:30.0', 96: '2 Work 1:00.0', 185: '2 Rest 0:01.0', 186: 'idle' },
  ],
  // Nothing to count down.
  [
    { ...emom, roundSeconds: 0 },
    { 6: 'count-in 0', 6.5: 'idle' },
  ],
])('shows where it stands: %j', (setup, shownAt) => {
  start(setup);
  let passed = 0;
  // JavaScript lists whole-number keys before the others, so 36 would come ahead of 6.5. Time can
  // only go forward here, hence the sorting.
  for (const [second, expected] of Object.entries(shownAt).sort(([a], [b]) => Number(a) - Number(b))) {
    pass(Number(second) - passed);
    passed = Number(second);
    // The second is compared along with the text so that a failure tells its moment.
    expect([second, shown()]).toEqual([second, expected]);
  }
});

// Time that goes by while the page is hidden counts: 30 seconds asleep lead from 11 left in round
// 1 to 11 left in round 2. A clock that is set while the page is visible, or set back while it is
// hidden, leaves the timer where it was.
test.each<[what: string, happen: () => void, shownThen: string, heardThen: string[]]>([
  ['is locked until just after a cue', () => sleep(1.2), '1 Round 1 0:09.8', ['20.3 TEN_SECONDS']],
  ['is locked past a cue', () => sleep(2), '1 Round 1 0:09.0', []],
  ['is locked for a round', () => sleep(30), '2 Round 2 0:11.0', []],
  ['is locked for an hour', () => sleep(3600), 'idle', []],
  ['has its clock set on by an hour', () => moveClock(3600), '1 Round 1 0:11.0', []],
  ['has its clock set back by an hour', () => moveClock(-3600), '1 Round 1 0:11.0', []],
  [
    'has its clock set back behind other apps',
    () => {
      setVisibility('hidden');
      moveClock(-3600);
      setVisibility('visible');
    },
    '1 Round 1 0:11.0',
    [],
  ],
])('a phone that %s shows the right second, and says nothing late', (_, happen, shownThen, heardThen) => {
  begin(emom);
  // Second 19 lies just ahead of the TEN_SECONDS cue at 30 - 10.1 = 19.9. Asleep for 1.2 seconds,
  // the phone wakes 0.3 after it and still plays it; after 2 seconds it is 1.1 late and stays
  // silent.
  pass(19);
  // Forgets the count-in and HALFWAY_THERE, which have been heard by now.
  heard.length = 0;
  happen();
  expect(shown()).toBe(shownThen);
  pass(0.05);
  expect(heard).toEqual(heardThen);
});

test('a stopwatch leaves out the time that it was paused', () => {
  begin(stopwatch);
  pass(12.3);
  dispatch(pauseOrResumeTimer());
  pass(60);
  expect(shown()).toBe('0:12.3 paused');
  dispatch(pauseOrResumeTimer());
  pass(1);
  expect(shown()).toBe('0:13.3');
});

test('another set-up ends a count-in for good, and takes over what both have', () => {
  start({ ...emom, rounds: 12, countInSeconds: 10 });
  pass(2);
  // Two seconds in, the count-in of 10 is still going. The set-up clears `startsAt`, so nothing
  // may sound in the minute that follows.
  dispatch(setUpTimer(setUpKind('Tabata', getState().timer.setup)));
  pass(60);
  expect([shown(), heard]).toEqual(['idle', []]);
  expect(getState().timer.setup).toMatchObject({ rounds: 12, workSeconds: 20, countInSeconds: 10 });

  dispatch(setUpTimer(emom));
  dispatch(setUpTimer(setUpKind('Amrap', emom)));
  expect(getState().timer.setup).toMatchObject({ seconds: 90 });
});

test('an AMRAP counts its own rounds, also when it is started once more', () => {
  begin({ kind: 'Amrap', countInSeconds, seconds: 60 });
  dispatch(countRounds(4));
  pass(60);
  expect(getState().timer.roundsCounted).toBe(4);
  // The first run is over and its 4 rounds are still there; it is the new start that clears them.
  dispatch(startTimer());
  expect(getState().timer.roundsCounted).toBe(0);
});

test('a second tap on the start changes nothing', () => {
  start(rest);
  pass(10);
  dispatch(startTimer());
  // 10 + 50 seconds make up the whole rest. Had the second tap started it afresh, 10 seconds would
  // be left and no chime heard yet.
  pass(50);
  expect([shown(), heard]).toEqual(['idle', ['59.6 CHIME']]);
});
