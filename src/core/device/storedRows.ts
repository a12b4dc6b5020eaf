type Entries = { [key: string]: unknown };

/**
 * Adds what differs between two values to `changes`, by path ("training/sessionLookup/7"); undefined for what
 * is gone. A map in `maps` is compared entry by entry. Values are compared by identity: state never changes
 * in place.
 */
export function collectChanges(
  path: string,
  before: unknown,
  after: unknown,
  maps: ReadonlySet<string>,
  changes: Map<string, unknown>,
) {
  if (before === after) return;
  if (!maps.has(path)) {
    changes.set(path, after);
    return;
  }
  const [old, current] = [(before ?? {}) as Entries, (after ?? {}) as Entries];
  for (const key of Object.keys({ ...old, ...current })) {
    collectChanges(`${path}/${key}`, old[key], current[key], maps, changes);
  }
}

/** Puts a value back where its path says. */
export function place(root: Entries, path: string, value: unknown) {
  const keys = path.split('/');
  const last = keys.pop() as string;
  let parent = root;
  for (const key of keys) {
    parent[key] ??= {};
    parent = parent[key] as Entries;
  }
  parent[last] = value;
}
