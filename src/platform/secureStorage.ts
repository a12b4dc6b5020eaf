import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

/** For secrets: texts by key that no other app and no backup can read. */
export const getItem = (key: string) => getItemAsync(key);

export const setItem = (key: string, text: string) => setItemAsync(key, text);

export const removeItem = (key: string) => deleteItemAsync(key);

/** Calls back when another open page of the app has changed the text. A phone has only one. */
export const onChangeElsewhere = (_key: string, _listener: (text: string | null) => void) => {};
