import { requireOptionalNativeModule } from 'expo';
import { createAudioPlayer } from 'expo-audio';
import { AppRegistry } from 'react-native';
import { IS_IOS } from '@/platform/device/flags';

/** The last sound is to be heard to its end. */
const LAST_SOUND_MS = 2000;

/** Calls back again and again, also from behind other apps and a locked screen; returns how to stop. */
export function keepTicking(tick: () => void, everyMs: number, mayUseService: boolean) {
  const ticking = setInterval(tick, everyMs);
  const fallAsleep = stayAwake(mayUseService);
  return () => {
    clearInterval(ticking);
    if (fallAsleep) setTimeout(fallAsleep, LAST_SOUND_MS);
  };
}

function stayAwake(mayUseService: boolean) {
  try {
    if (IS_IOS) return playSilence();
    if (mayUseService) return startService();
  } catch {
    // Android refuses it when the app has just left the screen. The clock then stands still until the app is back.
  }
}

/** iOS lets an app run for as long as it plays something. */
function playSilence() {
  const player = createAudioPlayer(require('../../../assets/sounds/Kolvi-Silence.mp3'));
  player.loop = true;
  player.volume = 0.01;
  player.play();
  // The phone pauses it when headphones are taken off, and starts nothing again. Some seconds later the app would stop.
  const watching = setInterval(() => player.playing || player.play(), 500);
  return () => {
    clearInterval(watching);
    player.release();
  };
}

/** Android's own part is in "modules/timer-service"; Expo Go lacks it. */
const service = requireOptionalNativeModule<{ start: () => void }>('VXBackgroundTask');

/** The service runs until this promise is resolved. */
let task = Promise.withResolvers<void>();
AppRegistry.registerHeadlessTask('AndroidTimerKeepAlive', () => () => task.promise);

function startService() {
  task = Promise.withResolvers();
  service?.start();
  return task.resolve;
}
