const APP = 'vantorix';

async function takePlace() {
  // Only a secure page can know.
  if (!navigator.locks) return false;
  const isOnly = await navigator.locks.request(APP, { ifAvailable: true }, (lock) => lock !== null);
  // Until the tab is closed.
  navigator.locks.request(APP, { mode: 'shared' }, () => new Promise(() => {}));
  return isOnly;
}

/** Whether no other tab had the app open when this one began. */
export const isOnlyTab = takePlace().catch(() => false);

const channel = new BroadcastChannel(APP);

export const tellOtherTabs = (message: unknown) => channel.postMessage(message);

export const onOtherTab = (listener: (message: unknown) => void) =>
  channel.addEventListener('message', ({ data }) => listener(data));
