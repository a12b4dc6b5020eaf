// Windows are parts of the page here, which come and go at once.

export const afterWindows = (act: () => void) => act();

export const closeWindows = (act: () => void) => act();

export const showSystemWindow = <Result>(open: () => Promise<Result>) => open();
