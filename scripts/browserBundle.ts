import { renameSync, rmSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { finishBundle } from './finishBundle.ts';
import { isCurrent, markAsBuiltAt } from './isCurrent.ts';
import { run } from './run.ts';

export const bundleFolder = resolve(import.meta.dirname, '../dist/web');

/** Builds the app for the browser, for the server beside it, unless the last build is still current. */
export async function buildBrowserBundle(onStart: () => void = () => {}) {
  if (isCurrent(join(bundleFolder, 'index.html'), 'index.ts')) return;
  onStart();
  const started = new Date();
  // What is being served stays whole until the new build is ready.
  const next = `${bundleFolder}-${process.pid}`;
  const built = await run('expo', ['export', '--platform', 'web', '--output-dir', next], {
    EXPO_PUBLIC_ENV: 'LOCAL',
  });
  if (!built.ok) throw new Error(`The app could not be built for the browser:\n${built.output}`);
  await finishBundle(next);
  markAsBuiltAt(join(next, 'index.html'), started);
  rmSync(bundleFolder, { recursive: true, force: true });
  renameSync(next, bundleFolder);
}
