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

export async function playClip(clip: Clip) {
  const player = createAudioPlayer(clip);
  player.addListener('playbackStatusUpdate', ({ didJustFinish }) => {
    if (didJustFinish) player.remove();
  });
  player.play();
}

/** Phones have them with the app. */
export function loadClips(_clips: Clip[]) {}

/** Phones ask for no permission. */
export function unlockSound() {}
