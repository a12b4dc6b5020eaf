/*
 * Finds a Chromium for Playwright, or installs one. A path in CHROMIUM_PATH wins over a search of
 * PATH.
 */
import { execFileSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

function isProgram(path: string) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/** The browser that this machine has; undefined leaves the choice to Playwright's own. */
export function findChromium(): string | undefined {
  // Returned unchecked; ensureChromium tests it.
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const folders = (process.env.PATH ?? '').split(delimiter);
  // The order of folders counts before that of names: google-chrome in the first folder beats
  // chromium in the second.
  return folders.flatMap((folder: string) => names.map((name) => join(folder, name))).find(isProgram);
}

function installChromium() {
  // Windows has no getuid, so the comparison is false there.
  const isDebianRoot = process.getuid?.() === 0 && isProgram('/usr/bin/apt-get');
  if (isDebianRoot) {
    execFileSync('apt-get', ['update', '-qq'], { stdio: 'inherit' });
    execFileSync('apt-get', ['install', '-y', '-qq', 'chromium'], {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    });
  } else {
    // Playwright keeps this browser outside PATH, so findChromium still returns undefined and
    // Playwright picks its own.
    execFileSync('npx', ['playwright', 'install', 'chromium'], { stdio: 'inherit' });
  }
}

/** Journeys need a browser: where there is none, this installs one. */
export function ensureChromium() {
  const found = findChromium();
  // Only CHROMIUM_PATH can fail here, as the search of PATH has already tested what it returns.
  if (found && !isProgram(found)) throw new Error(`CHROMIUM_PATH names no program: ${found}`);
  if (found) return;
  console.log('No Chromium found: installing one …');
  try {
    installChromium();
  } catch (error) {
    throw new Error(
      `No browser could be installed. If there is one on this machine, name its program in CHROMIUM_PATH. (${error})`,
    );
  }
}
