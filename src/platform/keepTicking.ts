import { requireOptionalNativeModule } from 'expo';
import { createAudioPlayer } from 'expo-audio';
import { AppRegistry } from 'react-native';
import { IS_IOS } from './flags';

/** Calls back again and again, also from behind other apps and a locked screen; returns how to stop. */
export function keepTicking(tick: () => void, everyMs: number, mayUseService: boolean) {
  const ticking = setInterval(tick, everyMs);
  const fallAsleep = IS_IOS ? playSilence() : mayUseService ? startService() : undefined;
  return () => {
    clearInterval(ticking);
    fallAsleep?.();
  };
}

/** iOS lets an app run for as long as it plays something. */
function playSilence() {
  const player = createAudioPlayer(require('../../assets/sounds/Kolvi-Silence.mp3'));
  player.loop = true;
  player.volume = 0.01;
  player.play();
  return () => player.remove();
}

/** Android's own part is in "modules/timer-service"; Expo Go lacks it. */
const service = requireOptionalNativeModule<{ start: () => void }>('VXBackgroundTask');

/** The service lives as long as the last of these. */
let task = Promise.withResolvers<void>();
AppRegistry.registerHeadlessTask('AndroidTimerKeepAlive', () => () => task.promise);

function startService() {
  task = Promise.withResolvers();
  try {
    service?.start();
  } catch {
    // The app has just left the screen: the timer goes on, and is silent until the app is back.
  }
  return task.resolve;
}
