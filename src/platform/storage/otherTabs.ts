// A phone has the app open once, a browser maybe several times.
export const isOnlyTab = Promise.resolve(true);

export function tellOtherTabs(_message: unknown) {}

export function onOtherTab(_listener: (message: unknown) => void) {}
