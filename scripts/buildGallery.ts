/*
 * Writes a bare HTML page and has Expo bundle the gallery's entry file beside it. The page asks
 * for its script at "/gallery.js", so the folder has to be served at the root of an address.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { run } from './run.ts';

const page = `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1">
    <title>UI kit</title>
    <style>html, body { height: 100% } body { margin: 0; overflow: hidden } #root { display: flex; height: 100% }</style>
  </head>
  <body>
    <div id="root"></div>
    <script src="/gallery.js" defer></script>
  </body>
</html>
`;

/** Builds the gallery of the UI kit, a page of its own that the app's bundle knows nothing of. */
export async function buildGallery(folder: string) {
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, 'index.html'), page);
  const built = await run('expo', [
    'export:embed',
    ...['--platform', 'web'],
    ...['--dev', 'false'],
    ...['--entry-file', 'e2e/gallery/index.tsx'],
    ...['--bundle-output', join(folder, 'gallery.js')],
    ...['--assets-dest', folder],
  ]);
  if (!built.ok) throw new Error(`The gallery of the UI kit could not be built:\n${built.output}`);
}

// Builds only when run as a program, not when imported. The default folder is relative to where
// the command is started.
if (import.meta.main) await buildGallery(process.argv[2] ?? 'dist/gallery');
