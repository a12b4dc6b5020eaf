type Listener = (status: { didJustFinish: boolean }) => void;

/** The phone's audio: counts the sounds that are played to their end, and those that go on in a loop. */
export function createAudio(onPlay: (change: { heard?: 1; looping?: 1 | -1 }) => void) {
  class AudioPlayer {
    loop = false;
    volume = 1;
    private listeners = new Set<Listener>();

    addListener(_event: string, listener: Listener) {
      this.listeners.add(listener);
      return { remove: () => this.listeners.delete(listener) };
    }
    play() {
      if (this.loop) return onPlay({ looping: 1 });
      onPlay({ heard: 1 });
      for (const listener of this.listeners) listener({ didJustFinish: true });
    }
    remove() {
      if (this.loop) onPlay({ looping: -1 });
    }
  }
  // The library changes the recorder as it loads; the app never records.
  return { AudioPlayer, AudioRecorder: class {}, setAudioModeAsync: async () => {} };
}
