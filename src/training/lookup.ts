import { groupBy } from '@/common/groupBy';

/**
 * Records by id, in pages of neighbouring ids. Years of training are tens of thousands of records: copying
 * one flat map of them for each logged set would hold up the screen, copying one page does not. The pages
 * are plain objects, an unchanged page or record keeps its identity, and storage writes one row a page.
 */
export type Lookup<T> = { readonly [page: number]: { readonly [id: number]: T } };

const IDS_PER_PAGE = 256;

const pageOf = (id: number) => Math.floor(id / IDS_PER_PAGE);

export function find<T>(lookup: Lookup<T>, id: number): T | undefined {
  return lookup[pageOf(id)]?.[id];
}

/** Every record with the id it is stored under: ascending, temporary ids last. */
export function entries<T>(lookup: Lookup<T>): [number, T][] {
  return Object.values(lookup).flatMap((page) =>
    Object.entries(page).map(([id, record]): [number, T] => [Number(id), record]),
  );
}

export function put<T>(lookup: Lookup<T>, id: number, record: T): Lookup<T> {
  const page = pageOf(id);
  return { ...lookup, [page]: { ...lookup[page], [id]: record } };
}

export function remove<T>(lookup: Lookup<T>, id: number): Lookup<T> {
  const { [id]: _removed, ...page } = lookup[pageOf(id)] ?? {};
  return { ...lookup, [pageOf(id)]: page };
}

/** The look-up without the records that are not to stay. A page that loses none keeps its identity. */
export function filter<T>(lookup: Lookup<T>, stays: (record: T) => boolean): Lookup<T> {
  const filtered: { [page: number]: { readonly [id: number]: T } } = {};
  for (const [key, page] of Object.entries(lookup)) {
    const records = Object.entries(page);
    const staying = records.filter(([, record]) => stays(record));
    if (staying.length === records.length) filtered[Number(key)] = page;
    else if (staying.length > 0) filtered[Number(key)] = Object.fromEntries(staying);
  }
  return filtered;
}

/** The look-up with these records laid over it. */
export function merge<T>(lookup: Lookup<T>, records: { readonly [id: number]: T }): Lookup<T> {
  const merged: { [page: number]: { [id: number]: T } } = { ...lookup };
  const copied = new Set<number>();
  for (const [key, record] of Object.entries(records)) {
    const page = pageOf(Number(key));
    if (!copied.has(page)) {
      merged[page] = { ...merged[page] };
      copied.add(page);
    }
    merged[page][Number(key)] = record;
  }
  return copied.size === 0 ? lookup : merged;
}

/**
 * Finds the records with the same key, such as all exercises of a kind: each page is read once, and again only when it
 * has changed.
 */
export function findBy<T, Key>(keyOf: (record: T) => Key) {
  const known = new WeakMap<object, Map<Key, T[]>>();
  return (lookup: Lookup<T>, key: Key) =>
    Object.values(lookup).flatMap((page) => {
      const records = known.get(page) ?? groupBy(Object.values(page), keyOf);
      known.set(page, records);
      return records.get(key) ?? [];
    });
}
