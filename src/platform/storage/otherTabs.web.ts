const APP = 'vantorix';

async function takePlace() {
  // Browsers have locks for secure pages only. Without them other tabs may be open.
  if (!navigator.locks) return false;
  const isOnly = await navigator.locks.request(APP, { ifAvailable: true }, (lock) => lock !== null);
  // This lock is held until the tab is closed: its promise never ends.
  navigator.locks.request(APP, { mode: 'shared' }, () => new Promise(() => {}));
  return isOnly;
}

/** Whether no other tab had the app open when this one began. */
export const isOnlyTab = takePlace().catch(() => false);

const channel = new BroadcastChannel(APP);

export const tellOtherTabs = (message: unknown) => channel.postMessage(message);

export const onOtherTab = (listener: (message: unknown) => void) =>
  channel.addEventListener('message', ({ data }) => listener(data));
