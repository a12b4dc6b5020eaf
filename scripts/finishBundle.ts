import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';

const ways = { br: promisify<Buffer, Buffer>(brotliCompress), gz: promisify<Buffer, Buffer>(gzip) };

/** Lets the fonts of the first screen come beside its scripts, which ask for them late and draw nothing before. */
function preloadFonts(folder: string, files: string[]) {
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const firstScripts = files
    .filter((file) => file.endsWith('.js') && html.includes(file))
    .map((file) => readFileSync(join(folder, file), 'utf8'));
  const links = files
    .filter(
      (file) => file.endsWith('.woff2') && firstScripts.some((script) => script.includes(basename(file))),
    )
    .map((file) => `<link rel="preload" as="font" type="font/woff2" href="/app/${file}" crossorigin>`);
  writeFileSync(page, html.replace('</head>', `${links.join('')}</head>`));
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
