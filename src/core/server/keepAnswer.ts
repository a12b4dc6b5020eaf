import { console } from '@/core/logger';
import { getAuthState, onUserChange } from '@/core/user/authStore';
import { getItem, removeRows, setItem } from '@/platform/storage/storage';
import { serverData, serverDataStore } from './serverData';

const KEPT = 'answers/';

type Lifecycle<Data> = {
  getCacheEntry: () => { data?: Data };
  queryFulfilled: Promise<{ data: Data }>;
};

const rowsOf = (endpointName: string) => `${KEPT}${getAuthState().session?.id}/${endpointName}/`;

const rowOf = (endpointName: string, arg: unknown) => rowsOf(endpointName) + (JSON.stringify(arg) ?? '');

/**
 * For `onQueryStarted` of an endpoint whose last answer has to be there after a restart, also without a signal:
 * `onQueryStarted: keepAnswer('memberships')`. The kept answer shows at once, while a new one is loaded. With `isAlone` only
 * the endpoint's latest answer is kept, not one for each session that was ever opened.
 */
export const keepAnswer =
  (endpointName: string, { isAlone = false } = {}) =>
  async <Arg, Data>(arg: Arg, { getCacheEntry, queryFulfilled }: Lifecycle<Data>) => {
    const userId = getAuthState().session?.id;
    const isStillTheirs = () => userId !== undefined && userId === getAuthState().session?.id;
    const [rows, row] = [rowsOf(endpointName), rowOf(endpointName, arg)];
    const answer = queryFulfilled.then(
      ({ data }) => data,
      () => undefined,
    );
    try {
      const kept = getCacheEntry().data === undefined ? await getItem(row) : null;
      if (kept !== null && getCacheEntry().data === undefined && isStillTheirs()) {
        const entry = { endpointName, arg, value: JSON.parse(kept) };
        serverDataStore.dispatch(
          serverData.util.upsertQueryEntries([entry as never], { keepRequestState: true }),
        );
      }
      const data = await answer;
      if (data === undefined) return;
      if (isAlone) await removeRows(rows);
      if (isStillTheirs()) await setItem(row, JSON.stringify(data));
    } catch (error) {
      console.warn(`The last answer of "${endpointName}" is not kept`, error);
    }
  };

/** Changes the kept copy of an answer, for when the app has changed the answer without loading it again. */
export async function changeKept<Data>(endpointName: string, arg: unknown, change: (kept: Data) => Data) {
  const row = rowOf(endpointName, arg);
  try {
    const kept = await getItem(row);
    // Whoever has signed out meanwhile leaves nothing behind.
    const isStillTheirs = row === rowOf(endpointName, arg);
    if (kept !== null && isStillTheirs) await setItem(row, JSON.stringify(change(JSON.parse(kept))));
  } catch (error) {
    console.warn(`The last answer of "${endpointName}" is kept as it was`, error);
  }
}

// Kept answers are of no use to whoever signs in next, and none of their business.
onUserChange((userId) => {
  if (userId === undefined) removeRows(KEPT).catch((error) => console.error('Kept answers stay', error));
});
