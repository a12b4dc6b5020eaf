type AppStateListener = (state: string) => void;

const listeners = new Set<AppStateListener>();

/** The phone outside the app: what outlives a start, and what the tests turn. */
export const device = {
  isOnline: true,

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
