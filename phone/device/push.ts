type Opened = (opened: { notification: object }) => void;
type Arriving = (arriving: { preventDefault: () => void }) => void;
const listeners = new Set<Opened>();
const foreground = new Set<Arriving>();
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
  /** A notification comes while the app is open. Answers whether the phone shows it over the app. */
  isShownOverApp() {
    let isShown = true;
    for (const listener of foreground) {
      listener({
        preventDefault() {
          isShown = false;
        },
      });
    }
    return isShown;
  },
  stopListening() {
    listeners.clear();
    foreground.clear();
  },

  /** What its package shows to the app. */
  OneSignal: {
    initialize() {},
    setConsentRequired() {},
    Location: { setShared() {} },
    Notifications: {
      requestPermission: async () => true,
      getPermissionAsync: async () => true,
      addEventListener(event: string, listener: Opened & Arriving) {
        if (event === 'foregroundWillDisplay') foreground.add(listener);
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
