import { renameSync, rmSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { finishBundle } from './finishBundle.ts';
import { run } from './run.ts';
import { fingerprint, isMadeFrom, noteSources } from './sources.ts';

export const bundleFolder = resolve(import.meta.dirname, '../dist/web');

const interrupt = () => process.exit(1);

/** Builds the app for the browser, for the server beside it, unless the last build is still current. */
export async function buildBrowserBundle() {
  // Taken first: what changes while it is being built may have come too late for it.
  const sources = fingerprint('index.ts');
  if (isMadeFrom(join(bundleFolder, 'index.html'), sources)) return;
  console.log('Building the app for the browser. This takes a minute or so …');
  // What is being served stays whole until the new build is ready.
  const next = `${bundleFolder}-${process.pid}`;
  const building = run('expo', ['export', '--platform', 'web', '--output-dir', next], {
    EXPO_PUBLIC_ENV: 'LOCAL',
  });
  // Nothing of a build is left that fails or is interrupted.
  process.once('exit', () => rmSync(next, { recursive: true, force: true }));
  for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, interrupt);
  const built = await building;
  if (!built.ok) throw new Error(`The app could not be built for the browser:\n${built.output}`);
  await finishBundle(next);
  noteSources(join(next, 'index.html'), sources);
  rmSync(bundleFolder, { recursive: true, force: true });
  renameSync(next, bundleFolder);
  for (const signal of ['SIGINT', 'SIGTERM']) process.off(signal, interrupt);
}
