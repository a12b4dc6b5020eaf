import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Platform } from 'react-native';
import { audio } from './audio';
import { camera } from './camera';
import { push } from './push';
import { sharing } from './sharing';
import { Windows } from './windows';

type AppStateListener = (state: string) => void;

/** A field of the app, as the phone's keyboard knows it. */
type Field = {
  blur: () => void;
  type: (key: string) => void;
  props: { onChangeText?: (text: string) => void };
};

const listeners = {
  change: new Set<AppStateListener>(),
  focus: new Set<AppStateListener>(),
  blur: new Set<AppStateListener>(),
};

const tell = (event: keyof typeof listeners, state: string) => {
  for (const listener of [...listeners[event]]) listener(state);
};

const isIos = Platform.OS === 'ios';

/** The phone outside the app: what outlives a start, and what the tests turn. */
export const device = {
  isIos,

  /** Where the databases are. */
  folder: mkdtempSync(join(tmpdir(), 'vantorix-phone-')),

  isOnline: true,

  /** What started the app. A restart of its code alone changes nothing about it. */
  firstLink: null as string | null,
  linkListeners: new Set<(event: { url: string }) => void>(),
  /** Somebody follows a link to the app, which runs or is started by it. */
  openLink(url: string) {
    if (device.linkListeners.size === 0) device.firstLink = url;
    for (const listener of device.linkListeners) listener({ url });
  },

  /** The addresses that the app has handed to others, and its own page in the phone's settings. */
  opened: [] as string[],

  audio,
  camera,
  push,
  sharing,

  vibrations: [] as string[],

  clocks: new Set<NodeJS.Timeout>(),
  isPutAway: false,
  /** After the last test of a file. A test that ran out of time goes on, and its app would log until all files are done. */
  putAway() {
    device.isPutAway = true;
    device.endApp();
  },
  /** Nothing that the app has begun goes on. */
  endApp() {
    for (const clock of device.clocks) clearTimeout(clock);
    device.clocks.clear();
    for (const event of Object.values(listeners)) event.clear();
    device.linkListeners.clear();
    device.firstLink = null;
    device.push.stopListening();
    device.audio.players.clear();
    device.windows.clear();
    device.keyboard.field = undefined;
  },

  // Android says when a window takes the focus from the app's own, iOS doesn't.
  windows: new Windows(isIos, (isCovered) => isIos || tell(isCovered ? 'blur' : 'focus', 'active')),

  /** Open while a field has the focus. */
  keyboard: { field: undefined as Field | undefined },

  keyChain: new Map<string, string>(),
  /** iOS hands out nothing between a restart and the first time that the phone is unlocked. */
  isLocked: false,
  readKeyChain(key: string) {
    if (device.isLocked) throw new Error('User interaction is not allowed.');
    return device.keyChain.get(key) ?? null;
  },

  appState: {
    currentState: 'active',
    addEventListener(event: keyof typeof listeners, listener: AppStateListener) {
      listeners[event].add(listener);
      return { remove: () => listeners[event].delete(listener) };
    },
  },
  setAppState(state: 'active' | 'background') {
    device.appState.currentState = state;
    tell('change', state);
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
