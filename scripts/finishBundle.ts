import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';

const ways = { br: promisify<Buffer, Buffer>(brotliCompress), gz: promisify<Buffer, Buffer>(gzip) };

/** Lets the fonts come beside the scripts, which ask for them late and draw nothing before. */
function preloadFonts(folder: string, files: string[]) {
  const page = join(folder, 'index.html');
  const links = files
    .filter((file) => file.endsWith('.woff2'))
    .map((file) => `<link rel="preload" as="font" type="font/woff2" href="/app/${file}" crossorigin>`);
  writeFileSync(page, readFileSync(page, 'utf8').replace('</head>', `${links.join('')}</head>`));
}

/** Puts a compressed copy beside each text, for the server to send in its place. */
async function compressTexts(folder: string, files: string[]) {
  const texts = files.filter((file) => /\.(js|html)$/.test(file)).map((file) => join(folder, file));
  await Promise.all(
    texts.map(async (text) => {
      const content = await readFile(text);
      for (const [ending, compress] of Object.entries(ways)) {
        await writeFile(`${text}.${ending}`, await compress(content));
      }
    }),
  );
}

/** Makes what was exported for the browser quick to load. */
export async function finishBundle(folder: string) {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  preloadFonts(folder, files);
  await compressTexts(folder, files);
}
