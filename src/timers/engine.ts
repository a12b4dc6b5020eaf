import type { AppDispatch, RootState } from '@/app/store';
import { HapticFeedback } from '@/common/kit/buttons/HapticFeedback';
import { now } from '@/core/device/clock';
import { FEATURES } from '@/core/features';
import { loadClips, playClip, unlockSound } from '@/platform/media/sound';
import { keepTicking } from '@/platform/services/keepTicking';
import { getCues } from './intervals';
import { positionAt } from './position';
import { getCountIn } from './setup';
import { TIMER_SOUNDS } from './sounds';
import { timerPaused, timerStarted, timerStopped } from './timer';
import { trackCountUp, trackSound, trackStart } from './usage';

const TICK_MS = 50;

/** A sound that comes later than this would mislead: better none. */
const LATEST_MS = 500;

const clips = Object.values(TIMER_SOUNDS);
loadClips(clips);

/**
 * Starts the timer that is set up, and plays its sounds whatever screen is open. What a display shows does not depend on it:
 * `usePosition` reads that off the clock.
 */
export const startTimer = () => (dispatch: AppDispatch, getState: () => RootState) => {
  unlockSound();
  loadClips(clips);
  const { setup } = getState().timer;
  const startedAt = now();
  if (!setup || positionAt(getState().timer, startedAt).phase !== 'idle') return;
  HapticFeedback.tap();

  // "Get Ready!" has a second of its own, before the first number.
  const countIn = getCountIn(setup);
  const startsAt = startedAt + (countIn > 0 ? (countIn + 1) * 1000 : 0);
  dispatch(timerStarted(startsAt));
  trackStart(setup);

  let heardUntil = startedAt - 1;
  function tick() {
    const { timer, openSession } = getState();
    // Stopped, paused, or another one was set up.
    if (!setup || timer.startsAt !== startsAt || timer.pausedAt !== null) return stop();

    const moment = now();
    for (const [sound, second] of getCues(setup)) {
      const due = startsAt + second * 1000;
      if (due <= heardUntil || due > moment || moment - due > LATEST_MS) continue;
      // With the card folded, the first round is not announced.
      if (sound === 'ROUND_1' && timer.isFolded) continue;
      playClip(TIMER_SOUNDS[sound]).catch(() => {});
      trackSound();
    }
    heardUntil = Math.max(heardUntil, moment);

    const { phase } = positionAt(timer, moment);
    if (phase === 'up') trackCountUp('Started', setup, 0, openSession?.sessionId);
    if (phase === 'idle') dispatch(timerStopped());
    if (phase === 'up' || phase === 'idle') stop();
  }

  const mayUseService = Boolean(getState().features[FEATURES.MOBILE_ANDROID_AUDIO_BACKGROUND_SERVICE_V1]);
  const stop = keepTicking(tick, TICK_MS, mayUseService);
  tick();
};

export const stopTimer = () => (dispatch: AppDispatch, getState: () => RootState) => {
  const { timer, openSession } = getState();
  const position = positionAt(timer, now());
  HapticFeedback.tap();
  dispatch(timerStopped());
  if (timer.setup && position.phase === 'up') {
    trackCountUp('Stopped', timer.setup, position.seconds, openSession?.sessionId);
  }
};

/** Only timers that count up can be paused. */
export const pauseOrResumeTimer = () => (dispatch: AppDispatch, getState: () => RootState) => {
  const { timer } = getState();
  const moment = now();
  if (timer.startsAt === null || positionAt(timer, moment).phase !== 'up') return;
  HapticFeedback.tap();
  dispatch(
    timer.pausedAt === null ? timerPaused(moment) : timerStarted(timer.startsAt + moment - timer.pausedAt),
  );
};
