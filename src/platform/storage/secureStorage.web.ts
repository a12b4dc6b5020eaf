// A page has no safer place than its own storage. `localStorage` is written at once. What the database has not yet written
// when the page is closed may be lost: after a log-out the person would still be logged in.

export const getItem = async (key: string) => localStorage.getItem(key);

export const setItem = async (key: string, text: string) => localStorage.setItem(key, text);

export const removeItem = async (key: string) => localStorage.removeItem(key);

export const onChangeElsewhere = (key: string, listener: (text: string | null) => void) =>
  addEventListener('storage', (change) => {
    if (change.key === key) listener(change.newValue);
  });
