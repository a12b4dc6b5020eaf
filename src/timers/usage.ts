/*
 * Turns what happens on the timers into usage events. Each exported function builds the properties
 * of its event, and `track` sends them under the key that `SEGMENT_EVENTS` holds for the name. The
 * start of a countdown goes through `trackStart`, that of a timer counting up through
 * `trackCountUp`; the caller has to pick the one that fits the kind.
 */
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { currentAppState } from '@/platform/device/appState';
import type { TimerSetup } from './setup';

const track = (name: keyof typeof SEGMENT_EVENTS, properties: Record<string, unknown>) =>
  EventTrackingService.track(SEGMENT_EVENTS[name].key, properties);

/**
 * Splits a duration under one prefix: `time('totalTime', 90)` gives `totalTimeMinutes: 1` and
 * `totalTimeSeconds: 30`.
 */
const time = (name: string, seconds: number) => ({
  [`${name}Minutes`]: Math.floor(seconds / 60),
  [`${name}Seconds`]: seconds % 60,
});

/** A timer that counts down was started; those that count up report when their count-in is over. */
export function trackStart(setup: TimerSetup) {
  // A kind without a case, such as the stopwatch, sends nothing here.
  switch (setup.kind) {
    case 'Rest':
      track('LoggingView-CustomTimer-Started', { duration: setup.seconds });
      break;
    case 'Amrap':
      track('LoggingView-AmrapTimer-Started', {
        config: time('totalTime', setup.seconds),
        countIn: setup.countInSeconds,
      });
      break;
    case 'Emom': {
      const { rounds, roundSeconds } = setup;
      // Ten rounds of 90 seconds make 900, sent as 15 minutes and 0 seconds, beside an interval of
      // 1 and 30. The prefixes differ, so neither spread overwrites the other.
      track('LoggingView-EmomTimer-Started', {
        config: {
          rounds,
          ...time('totalTime', rounds * roundSeconds),
          ...time('intervalTime', roundSeconds),
        },
        countIn: setup.countInSeconds,
      });
      break;
    }
    case 'Tabata':
      track('LoggingView-TabataTimer-Started', {
        config: { rounds: setup.rounds, workTime: setup.workSeconds, restTime: setup.restSeconds },
        countIn: setup.countInSeconds,
      });
      break;
    case 'Interval':
      track('LoggingView-IntervalTimer-Started', {
        config: {
          rounds: setup.rounds,
          ...time('workTime', setup.workSeconds),
          ...time('restTime', setup.restSeconds),
        },
        countIn: setup.countInSeconds,
      });
  }
}

export function trackCountUp(
  event: 'Started' | 'Stopped',
  setup: TimerSetup,
  seconds: number,
  session?: number,
) {
  // Whatever is not a stopwatch is reported as ForTime, a countdown too if one were passed.
  const kind = setup.kind === 'Stopwatch' ? 'CustomStopwatch' : 'ForTime';
  // A setup without a `countInSeconds` field sends `countIn: false`.
  const properties =
    event === 'Started'
      ? { started: seconds, countIn: 'countInSeconds' in setup && setup.countInSeconds, session }
      : { stopped: seconds, session };
  track(`LoggingView-${kind}Timer-${event}`, properties);
}

export const trackSound = () => track('Timers-AudioCue-Played', { appState: currentAppState() });

/**
 * The property is named after the change: a value of 15 goes out as `incremented: 15` or
 * `decremented: 15`.
 */
export const trackRestChange = (change: 'Incremented' | 'Decremented', seconds: number) =>
  track(`LoggingView-CustomTimer-${change}`, { [change.toLowerCase()]: seconds });

export const trackDisplay = (isTimerRunning: boolean, isCollapsed: boolean) =>
  track('Timers-Display-Changed', { isTimerRunning, isCollapsed });
