// A page has no safer place than its own storage. This one is written at once: the browser drops the database's
// work with the page, and a log-out with it.

export const getItem = async (key: string) => localStorage.getItem(key);

export const setItem = async (key: string, text: string) => localStorage.setItem(key, text);

export const removeItem = async (key: string) => localStorage.removeItem(key);

export const onChangeElsewhere = (key: string, listener: (text: string | null) => void) =>
  addEventListener('storage', (change) => {
    if (change.key === key) listener(change.newValue);
  });
