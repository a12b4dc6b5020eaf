const channel = new BroadcastChannel('vantorix');

export const tellOtherTabs = (message: unknown) => channel.postMessage(message);

export const onOtherTab = (listener: (message: unknown) => void) =>
  channel.addEventListener('message', ({ data }) => listener(data));
