import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

type AppStateListener = (state: string) => void;

const listeners = new Set<AppStateListener>();

/** The phone outside the app: what outlives a start, and what the tests turn. */
export const device = {
  /** Where the databases are. */
  folder: mkdtempSync(join(tmpdir(), 'vantorix-phone-')),

  isOnline: true,

  sounds: { heard: 0, looping: 0 },

  clocks: new Set<NodeJS.Timeout>(),
  /** Nothing that the app has begun goes on. */
  endApp() {
    for (const clock of device.clocks) clearTimeout(clock);
    device.clocks.clear();
    listeners.clear();
  },

  keyChain: new Map<string, string>(),
  /** iOS hands out nothing between a restart and the first time that the phone is unlocked. */
  isLocked: false,
  readKeyChain(key: string) {
    if (device.isLocked) throw new Error('User interaction is not allowed.');
    return device.keyChain.get(key) ?? null;
  },

  appState: {
    currentState: 'active',
    addEventListener(event: string, listener: AppStateListener) {
      if (event === 'change') listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
  },
  setAppState(state: 'active' | 'background') {
    device.appState.currentState = state;
    for (const listener of [...listeners]) listener(state);
  },

  /** Android's date dialog: it confirms the date that it was opened with. */
  datePicker: {
    open: async ({ value }: { value: number }) => ({
      action: 'dateSetAction',
      timestamp: value,
      utcOffset: 0,
    }),
    dismiss: async () => true,
  },
};
