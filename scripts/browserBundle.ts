import { existsSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { run } from './run.ts';

const root = resolve(import.meta.dirname, '..');
const sources = ['src', 'assets', 'index.ts', 'app.config.ts', 'package-lock.json'];

export const bundleFolder = join(root, 'dist/web');

function newestChange(path: string): number {
  const found = statSync(path, { throwIfNoEntry: false });
  if (!found) return 0;
  if (!found.isDirectory()) return found.mtimeMs;
  return Math.max(0, ...readdirSync(path).map((name) => newestChange(join(path, name))));
}

function isCurrent() {
  const page = join(bundleFolder, 'index.html');
  return (
    existsSync(page) &&
    statSync(page).mtimeMs > Math.max(...sources.map((source) => newestChange(join(root, source))))
  );
}

/** Builds the app for the browser, for the server beside it, unless the last build is still current. */
export async function buildBrowserBundle(onStart: () => void = () => {}) {
  if (isCurrent()) return;
  onStart();
  // What is being served stays whole until the new build is ready.
  const next = `${bundleFolder}-${process.pid}`;
  const built = await run('expo', ['export', '--platform', 'web', '--output-dir', next], {
    EXPO_PUBLIC_ENV: 'LOCAL',
  });
  if (!built.ok) throw new Error(`The app could not be built for the browser:\n${built.output}`);
  rmSync(bundleFolder, { recursive: true, force: true });
  renameSync(next, bundleFolder);
}
