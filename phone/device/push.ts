type Opened = (opened: { notification: object }) => void;
const listeners = new Set<Opened>();
/** Opened before the app listened: the service holds it back until then. */
const early: object[] = [];

/** The push service. The person has allowed notifications. */
export const push = {
  /** Taps a notification on the lock screen, also while the app is closed. */
  open(notificationEventEnum: number) {
    const notification = { additionalData: { notificationEventEnum } };
    if (listeners.size === 0) early.push(notification);
    for (const listener of listeners) listener({ notification });
  },
  stopListening: () => listeners.clear(),

  /** What its package shows to the app. */
  OneSignal: {
    initialize() {},
    setConsentRequired() {},
    Location: { setShared() {} },
    Notifications: {
      requestPermission: async () => true,
      getPermissionAsync: async () => true,
      addEventListener(event: string, listener: Opened) {
        if (event !== 'click') return;
        listeners.add(listener);
        for (const notification of early.splice(0)) listener({ notification });
      },
      removeEventListener() {},
    },
    User: {
      addTag() {},
      pushSubscription: {
        addEventListener() {},
        removeEventListener() {},
        getOptedInAsync: async () => true,
        optIn() {},
        optOut() {},
        getTokenAsync: async () => 'token of the phone',
        getIdAsync: async () => 'phone',
      },
    },
  },
};
