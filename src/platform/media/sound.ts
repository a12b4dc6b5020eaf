import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { IS_IOS } from '@/platform/device/flags';

/** A sound file of the app, as the bundler names it. */
export type Clip = number;

// Heard with the silent switch on, over the music of other apps and from behind them.
setAudioModeAsync({
  playsInSilentMode: true,
  interruptionMode: IS_IOS ? 'mixWithOthers' : 'duckOthers',
  shouldPlayInBackground: true,
  shouldRouteThroughEarpiece: false,
  allowsRecording: false,
}).catch(() => {});

/** The longest clip is over by then. */
const RELEASE_AFTER_MS = 5000;

export async function playClip(clip: Clip) {
  const player = createAudioPlayer(clip);
  // Android lets an app have 40 players. They are not released when a clip reports its end: a call, or headphones taken off,
  // can keep it from doing so.
  setTimeout(() => player.release(), RELEASE_AFTER_MS);
  player.play();
}

/** Phones have them with the app. */
export function loadClips(_clips: Clip[]) {}

/** Phones ask for no permission. */
export function unlockSound() {}
