import { console } from '@/core/logger';
import { onLeave } from '@/platform/storage/onLeave';
import { readRows, removeRows, writeRows, writeRowsAndLeave } from '@/platform/storage/storage';
import { collectChanges, place } from './storedRows';

/** Carries what was stored on the device; dispatched once at every start. */
export const REHYDRATE = 'persist/REHYDRATE';

const SOON_MS = 300;
const LATER_MS = 10_000;
/** Longer work without a pause would hold up the screen. */
const LONGEST_BLOCK_MS = 25;

const STATE = 'main/';
const UNREADABLE = 'unreadable/';
const unsentOf = (owner: string) => `unsent/${owner}/`;

type Rows = [row: string, text: string][];

type Store<State> = { getState: () => State; subscribe: (listener: () => void) => unknown };

type Options<State> = {
  slices: (keyof State & string)[];
  /** Paths of the large maps, such as "training/exerciseLookup": there each entry has a row of its own. */
  maps: string[];
  /** Slices that hold a person's work: on the device within a second, not only every ten. */
  soon: (keyof State & string)[];
  /** Tries stored values as a start would use them, without changing the store. Throws when they don't fit this version. */
  tryOn: (stored: Partial<State>) => void;
  /** Something stored could not be read; the app starts without it. */
  onUnreadable: () => void;
  /** What could not be read at the start is there after all. From here on it may be written over. */
  onReadLate: (stored: Partial<State>) => void;
  /** What the server still lacks of what the store holds. */
  getUnsent: () => Unsent | undefined;
  /** The device takes no more; what changes now is lost when the app ends. */
  onWriteFailed: () => void;
};

/** Changes that the server lacks, with the user who made them. */
type Unsent = { owner: string; records: object };

const breathe = () => new Promise((resolve) => setTimeout(resolve));

/** Keeps slices of a store on the device, and writes only the rows whose value has changed. */
export function createPersistence<State extends object>(store: Store<State>, options: Options<State>) {
  const maps = new Set(options.maps);
  /** What every store begins with: the device need not have it. */
  const initial = store.getState();
  /**
   * The state that the device has, followed by those that are being written. There can be several: when the app is left, it
   * writes without waiting for earlier writes.
   */
  let written: { state: Partial<State> }[] = [];
  let seen = initial;
  /** Rows beside the state, such as unsent changes of somebody who has signed out. The next write takes them all along. */
  const waiting = new Map<string, string | null>();
  let hasStarted = false;
  /** True while the device still has rows that the start could not read. They may hold sets that nobody has sent. */
  let isUnread = false;
  let reading: Promise<void> | undefined;
  /** The row that holds the unsent changes of this run while `isUnread`. */
  let besideUnread: string | undefined;
  const begunAt = Date.now();
  let lastSetAsideAt = begunAt;
  let hasFailed = false;
  /** The write that is under way. */
  let current: { promise: Promise<void> } | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let due = Number.POSITIVE_INFINITY;

  /** Keeps the text of a row that cannot be used, where it is in nobody's way. The device may have lost it: then it is empty. */
  function setAside(row: string, text: string) {
    if (text) waiting.set(UNREADABLE + row, text);
    waiting.set(row, null);
  }

  /** Puts the stored rows together, but for those that cannot be used: these are added to `unusable`. */
  async function assemble(rows: Rows, unusable: Map<string, string>, isEachTried = false) {
    const stored = {};
    let busySince = performance.now();
    for (const [row, text] of rows) {
      try {
        const value = JSON.parse(text);
        // A stored null is either the value that the state begins with, or damage. Either way the app goes on with that
        // value.
        if (value === null) continue;
        const path = row.slice(STATE.length);
        if (isEachTried) {
          const alone = {};
          place(alone, path, value);
          options.tryOn(alone);
        }
        place(stored, path, value);
      } catch {
        unusable.set(row, text);
      }
      if (performance.now() - busySince > LONGEST_BLOCK_MS) {
        await breathe();
        busySince = performance.now();
      }
    }
    return stored;
  }

  function fits(stored: Partial<State>) {
    try {
      options.tryOn(stored);
      return true;
    } catch (error) {
      console.error('What was stored does not fit the app', error);
      return false;
    }
  }

  async function read(): Promise<{ stored: Partial<State>; isWhole: boolean }> {
    const rows = await readRows(STATE);
    const unusable = new Map<string, string>();
    let stored = await assemble(rows, unusable);
    // Trying each row by itself takes longer, but finds those that don't fit.
    if (!fits(stored)) stored = await assemble(rows, unusable, true);
    if (!fits(stored)) {
      stored = {};
      for (const [row, text] of rows) unusable.set(row, text);
    }
    for (const [row, text] of unusable) setAside(row, text);
    return { stored, isWhole: unusable.size === 0 };
  }

  /** Reads what is stored. Comes to an end in every case, or the app would never start. */
  async function restore(): Promise<Partial<State>> {
    try {
      const { stored, isWhole } = await read();
      if (!isWhole) options.onUnreadable();
      return stored;
    } catch (error) {
      console.error('The stored data cannot be read', error);
      isUnread = true;
      options.onUnreadable();
      return {};
    }
  }

  /**
   * Reads the rows that the start could not read, before anything is written over them: by now a full disk may have room
   * again, or the browser may open its database.
   */
  async function readAgain() {
    try {
      const { stored, isWhole } = await read();
      isUnread = false;
      written = [{ state: stored }];
      options.onReadLate(stored);
      if (!isWhole) options.onUnreadable();
      // The write that called this may give up when the app is left meanwhile. Another one follows, so that nothing is
      // missing.
      schedule(SOON_MS);
    } catch (error) {
      console.error('The stored data still cannot be read', error);
      schedule(LATER_MS);
    }
    reading = undefined;
  }

  /** While the old rows are unread, nothing is written over them. What the server lacks is kept in a row beside them. */
  function keepBeside() {
    if (besideUnread) waiting.set(besideUnread, null);
    besideUnread = undefined;
    if (!isUnread) return;
    const unsent = options.getUnsent();
    // Without unsent changes the row is removed, if it is there: the attempt shows whether the device takes writes.
    besideUnread = unsentOf(unsent?.owner ?? '') + begunAt;
    waiting.set(besideUnread, unsent ? JSON.stringify(unsent.records) : null);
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
    // When the app is being left, there is no time to read the old rows first.
    if (isUnread && !isLeaving) {
      reading ??= readAgain();
      await reading;
    }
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
    for (const { state: before } of isUnread ? [] : written) {
      for (const slice of options.slices) collectChanges(slice, before[slice], state[slice], maps, changes);
    }

    keepBeside();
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
      if (rows.size > 0) {
        const work = isLeaving ? writeRowsAndLeave(rows) : writeRows(rows);
        await (isUnread ? work : bring(state, work));
      }
      hasFailed = false;
      for (const [row, text] of besides) if (waiting.get(row) === text) waiting.delete(row);
    } catch (error) {
      console.error('The device takes no more data', error);
      if (!hasFailed) options.onWriteFailed();
      hasFailed = true;
      schedule(LATER_MS);
    }
  }

  /** Waits for a write that brings the device to this state. The device finishes its writes in their order. */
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
    if (isUnread) await writeNow();
    if (hasFailed || isUnread) return;
    try {
      await bring(initial, removeRows(STATE));
    } catch (error) {
      console.error('The stored data cannot be removed', error);
    }
    schedule(SOON_MS);
  }

  /** Keeps changes that the server does not have yet, until their owner signs in again. */
  function setAsideUnsent({ owner, records }: Unsent) {
    lastSetAsideAt = Math.max(lastSetAsideAt + 1, Date.now());
    waiting.set(unsentOf(owner) + lastSetAsideAt, JSON.stringify(records));
  }

  /** Hands back what was set aside. Its rows are removed in the same write that stores the state with these changes. */
  async function takeUnsent<Records>(owner: string, takeIn: (records: Records) => void) {
    const prefix = unsentOf(owner);
    const rows = new Map<string, string | null>();
    // Noted before reading: a write that is under way may move these rows to the device after they were looked for there.
    const before = [...waiting];
    try {
      for (const [row, text] of await readRows(prefix)) rows.set(row, text);
    } catch (error) {
      console.error('What was set aside cannot be read now', error);
    }
    for (const [row, text] of [...before, ...waiting]) if (row.startsWith(prefix)) rows.set(row, text);
    for (const [row, text] of rows) {
      if (text === null || row === besideUnread) continue;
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
