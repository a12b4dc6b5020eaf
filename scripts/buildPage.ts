import { mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { run } from './run.ts';
import { fingerprint, isMadeFrom, noteSources } from './sources.ts';

const html = `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1">
    <title>Vantorix</title>
    <style>html, body { height: 100% } body { margin: 0; overflow: hidden } #root { display: flex; height: 100% }</style>
  </head>
  <body>
    <div id="root"></div>
    <script src="page.js" defer></script>
  </body>
</html>
`;

/**
 * Builds a browser page of its own, which the app's bundle knows nothing of, unless neither the app's code nor its
 * `ownSources` have changed since. Returns the folder to serve at "/app".
 */
export async function buildPage(entry: string, folder: string, ownSources = dirname(entry)) {
  // Beside the fonts and pictures: the bundler puts them where the page will ask for them.
  const page = join(folder, 'app');
  const sources = fingerprint(ownSources);
  if (isMadeFrom(join(page, 'page.js'), sources)) return page;
  mkdirSync(page, { recursive: true });
  writeFileSync(join(page, 'index.html'), html);
  // A page that is being read stays whole until the new script is ready.
  const script = join(folder, `page-${process.pid}.js`);
  const built = await run('expo', [
    'export:embed',
    ...['--platform', 'web'],
    ...['--dev', 'false'],
    ...['--entry-file', entry],
    ...['--bundle-output', script],
    ...['--assets-dest', folder],
  ]);
  if (!built.ok) throw new Error(`${entry} could not be built:\n${built.output}`);
  renameSync(script, join(page, 'page.js'));
  noteSources(join(page, 'page.js'), sources);
  return page;
}
