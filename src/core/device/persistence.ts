import { console } from '@/core/logger';
import { onLeave } from '@/platform/storage/onLeave';
import { readRows, removeRows, writeRows, writeRowsAndLeave } from '@/platform/storage/storage';
import { collectChanges, place } from './storedRows';

/** Carries what was stored on the device; dispatched once at every start. */
export const REHYDRATE = 'persist/REHYDRATE';

const SOON_MS = 300;
const LATER_MS = 10_000;
/** Longer work in one go would hold up the screen. */
const LONGEST_BLOCK_MS = 25;

const STATE = 'main/';
const UNREADABLE = 'unreadable/';
const unsentOf = (owner: string) => `unsent/${owner}/`;

type Store<State> = { getState: () => State; subscribe: (listener: () => void) => unknown };

type Options<State> = {
  slices: (keyof State & string)[];
  /** Paths of the large maps, such as "training/exerciseLookup": there each entry has a row of its own. */
  maps: string[];
  /** Slices that hold a person's work: on the device within a second, not only every ten. */
  soon: (keyof State & string)[];
  /** Something stored could not be read; the app starts without it. */
  onUnreadable: () => void;
  /** The device takes no more; what changes now is lost when the app ends. */
  onWriteFailed: () => void;
};

const breathe = () => new Promise((resolve) => setTimeout(resolve));

/** Keeps slices of a store on the device, and writes only the rows whose value has changed. */
export function createPersistence<State extends object>(store: Store<State>, options: Options<State>) {
  const maps = new Set(options.maps);
  /** What every store begins with: the device need not have it. */
  const initial = store.getState();
  /** What the device has, and behind it what is on its way there: an app that is left writes without waiting. */
  let written: { state: Partial<State> }[] = [];
  let seen = initial;
  /** Rows that are no part of the state: they go out in one piece with the next write. */
  const waiting = new Map<string, string | null>();
  let hasStarted = false;
  let hasFailed = false;
  /** The write that is under way. */
  let current: { promise: Promise<void> } | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let due = Number.POSITIVE_INFINITY;

  /** Keeps the text of a row that cannot be used, where it is in nobody's way. */
  const setAside = (row: string, text: string) => waiting.set(UNREADABLE + row, text).set(row, null);

  /** Reads what is stored. Comes to an end in every case, or the app would never start. */
  async function restore(): Promise<Partial<State>> {
    const stored = {};
    let isWhole = true;
    try {
      let busySince = performance.now();
      for (const [row, text] of await readRows(STATE)) {
        try {
          const value = JSON.parse(text);
          // Null is either the first value or damage. Left out, the first value stands.
          if (value !== null) place(stored, row.slice(STATE.length), value);
        } catch {
          isWhole = false;
          setAside(row, text);
        }
        if (performance.now() - busySince > LONGEST_BLOCK_MS) {
          await breathe();
          busySince = performance.now();
        }
      }
    } catch (error) {
      isWhole = false;
      console.error('The stored data cannot be read', error);
    }
    if (!isWhole) options.onUnreadable();
    return stored;
  }

  /** To be called once the restored values are in the store. */
  function start() {
    written = [{ state: store.getState() }];
    seen = store.getState();
    hasStarted = true;
    store.subscribe(noticeChanges);
    if (waiting.size > 0) schedule(SOON_MS);
  }

  function noticeChanges() {
    const state = store.getState();
    for (const slice of options.slices) {
      if (state[slice] !== seen[slice]) schedule(options.soon.includes(slice) ? SOON_MS : LATER_MS);
    }
    seen = state;
  }

  function schedule(delay: number) {
    const time = performance.now() + delay;
    if (time >= due) return;
    clearTimeout(timer);
    due = time;
    timer = setTimeout(write, delay);
  }

  async function write(isLeaving = false) {
    clearTimeout(timer);
    due = Number.POSITIVE_INFINITY;
    if (!hasStarted) return;
    if (current && !isLeaving) {
      schedule(SOON_MS);
      return;
    }
    const thisWrite = Promise.withResolvers<void>();
    current = thisWrite;
    await writeChanges(isLeaving, () => current === thisWrite);
    if (current === thisWrite) current = undefined;
    thisWrite.resolve();
  }

  /** Resolves once the device has all that the store holds now, or takes no more. */
  async function writeNow() {
    while (current) await current.promise;
    await write();
  }

  async function writeChanges(isLeaving: boolean, isCurrent: () => boolean) {
    const state = store.getState();
    const changes = new Map<string, unknown>();
    for (const { state: before } of written) {
      for (const slice of options.slices) collectChanges(slice, before[slice], state[slice], maps, changes);
    }

    const besides = [...waiting];
    const rows = new Map(besides);
    let busySince = performance.now();
    for (const [path, value] of changes) {
      rows.set(STATE + path, value === undefined ? null : JSON.stringify(value));
      if (!isLeaving && performance.now() - busySince > LONGEST_BLOCK_MS) {
        await breathe();
        // The app was left meanwhile: these rows went out with newer values.
        if (!isCurrent()) return;
        busySince = performance.now();
      }
    }

    try {
      if (rows.size > 0) await bring(state, isLeaving ? writeRowsAndLeave(rows) : writeRows(rows));
      hasFailed = false;
      for (const [row, text] of besides) if (waiting.get(row) === text) waiting.delete(row);
    } catch (error) {
      console.error('The device takes no more data', error);
      if (!hasFailed) options.onWriteFailed();
      hasFailed = true;
      schedule(LATER_MS);
    }
  }

  /** With this work the device gets to a state. It does one after the other. */
  async function bring(state: Partial<State>, work: Promise<void>) {
    const next = { state };
    written.push(next);
    try {
      await work;
      const place = written.indexOf(next);
      if (place > 0) written = written.slice(place);
    } catch (error) {
      written = written.filter((other) => other !== next);
      throw error;
    }
  }

  /** Removes all that is stored of the state. What the store still holds then is written anew. */
  async function purge() {
    await write(true);
    if (hasFailed) return;
    try {
      await bring(initial, removeRows(STATE));
    } catch (error) {
      console.error('The stored data cannot be removed', error);
    }
    schedule(SOON_MS);
  }

  /** Keeps changes that the server does not have yet, until their owner signs in again. */
  function setAsideUnsent(owner: string, unsent: object) {
    waiting.set(unsentOf(owner) + Date.now(), JSON.stringify(unsent));
  }

  /** Hands back what was set aside. It leaves its place only together with the state that has taken it in. */
  async function takeUnsent<Unsent>(owner: string, takeIn: (unsent: Unsent) => void) {
    const prefix = unsentOf(owner);
    const rows = new Map<string, string | null>();
    try {
      for (const [row, text] of await readRows(prefix)) rows.set(row, text);
    } catch (error) {
      console.error('What was set aside cannot be read now', error);
    }
    for (const [row, text] of waiting) if (row.startsWith(prefix)) rows.set(row, text);
    for (const [row, text] of rows) {
      if (text === null) continue;
      try {
        takeIn(JSON.parse(text));
        waiting.set(row, null);
      } catch {
        setAside(row, text);
        options.onUnreadable();
      }
    }
    if (rows.size > 0) await write();
  }

  onLeave(() => write(true));
  return { restore, start, write, writeNow, purge, setAsideUnsent, takeUnsent };
}
