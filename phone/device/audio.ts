import { Platform } from 'react-native';

/** Android gives an app this many audio tracks. Each player keeps one until it is released. */
const ANDROID_TRACKS = 40;

/** As long as the longest clip of the timers. */
const CLIP_MS = 3600;

class AudioPlayer {
  loop = false;
  volume = 1;
  playing = false;
  private end?: NodeJS.Timeout;

  constructor() {
    audio.players.add(this);
  }
  play() {
    if (!audio.players.has(this)) throw new Error('The player was released');
    if (Platform.OS === 'android' && audio.players.size > ANDROID_TRACKS) return;
    this.playing = true;
    if (this.loop) return;
    this.end = setTimeout(() => {
      this.playing = false;
      audio.heard += 1;
    }, CLIP_MS);
  }
  pause() {
    this.playing = false;
    clearTimeout(this.end);
  }
  /** In the package this only takes the player off a list. Its track stays taken until `release`. */
  remove() {}
  release() {
    this.pause();
    audio.players.delete(this);
  }
}

/** The phone's audio. */
export const audio = {
  /** How many sounds were played to their end. */
  heard: 0,
  /** All that were made and not released yet. */
  players: new Set<AudioPlayer>(),
  /** The phone then pauses all that plays, and starts none of it again. */
  takeOffHeadphones() {
    for (const player of audio.players) player.pause();
  },

  // The library changes the recorder as it loads; the app never records.
  ExpoAudio: { AudioPlayer, AudioRecorder: class {}, setAudioModeAsync: async () => {} },
};
