import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';

const root = resolve(import.meta.dirname, '..');

/** What every page of the browser is made from. */
const COMMON = [
  'src',
  'assets',
  'app.config.ts',
  'babel.config.cjs',
  'metro.config.cjs',
  'scripts/finishBundle.ts',
  'scripts/shareScripts.cjs',
  'package-lock.json',
];

function filesIn(path: string): string[] {
  if (!statSync(join(root, path)).isDirectory()) return [path];
  return readdirSync(join(root, path))
    .sort()
    .flatMap((name) => filesIn(join(path, name)));
}

/**
 * A text that changes with the sources of a page or its settings. The files' times don't matter: installing packages
 * touches the list of them, and changing to a branch and back touches what differs there.
 */
export function fingerprint(ownSources: string) {
  const hash = createHash('sha256');
  for (const file of [...COMMON, ownSources].flatMap(filesIn)) {
    if (!/\.test\.tsx?$/.test(file)) hash.update(`${file}\n`).update(readFileSync(join(root, file)));
  }
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  return hash.update(JSON.stringify(settings.sort())).digest('hex');
}

const noteBeside = (page: string) => `${page}.sources`;

/** Whether a page was made from just these sources. */
export const isMadeFrom = (page: string, sources: string) =>
  existsSync(noteBeside(page)) && readFileSync(noteBeside(page), 'utf8') === sources;

export const noteSources = (page: string, sources: string) => writeFileSync(noteBeside(page), sources);
