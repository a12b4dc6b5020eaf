import { readdirSync, statSync, utimesSync } from 'node:fs';
import { join, resolve } from 'node:path';

const root = resolve(import.meta.dirname, '..');

/** What every page of the browser is made from. */
const COMMON = [
  'src',
  'assets',
  'app.config.ts',
  'metro.config.cjs',
  'scripts/shareScripts.cjs',
  'package-lock.json',
];

function newestChange(path: string): number {
  const found = statSync(path, { throwIfNoEntry: false });
  if (!found) return 0;
  if (!found.isDirectory()) return found.mtimeMs;
  // A folder's own time tells of files that are gone.
  return Math.max(found.mtimeMs, ...readdirSync(path).map((name) => newestChange(join(path, name))));
}

/** Whether nothing that a page is made from has changed since it was built. */
export function isCurrent(page: string, ownSources: string) {
  const built = statSync(page, { throwIfNoEntry: false });
  const sources = [...COMMON, ownSources].map((source) => newestChange(join(root, source)));
  // One from the future was made under another clock, and would be current for ever.
  return built !== undefined && built.mtimeMs > Math.max(...sources) && built.mtimeMs < Date.now();
}

/** What changes while a page is being built may have come too late for it. */
export const markAsBuiltAt = (page: string, started: Date) => utimesSync(page, started, started);
