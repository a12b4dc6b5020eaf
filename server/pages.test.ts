/*
 * Builds servers on a temporary folder that serves both as the app's bundle and as the folder for
 * files, and checks what a browser gets from them. The first test is about which addresses answer
 * with the app's page, the second about how long answers are compressed. Each test closes its
 * server before it deletes the folder.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { brotliCompressSync, brotliDecompressSync, gunzipSync, gzipSync } from 'node:zlib';
import { buildServer } from './app.ts';
import { openDatabase } from './database.ts';

test('every address of the app opens its page, and a missing script is missing', async () => {
  const bundle = mkdtempSync(join(tmpdir(), 'vantorix-bundle-'));
  writeFileSync(join(bundle, 'index.html'), 'The app');
  const app = buildServer({ db: openDatabase(), files: bundle, bundle });
  const get = async (url: string, accept: string) =>
    (await app.inject({ url, headers: { accept } })).statusCode;

  expect(await get('/app/', '*/*')).toBe(200);
  expect(await get('/app/', 'text/html')).toBe(200);
  expect(await get('/app/some/link', 'text/html')).toBe(200);
  expect(await get('/app/gone.js', '*/*')).toBe(404);
  for (const url of ['/app/', '/app/index.html', '/app/some/link']) {
    const { headers } = await app.inject({ url, headers: { accept: 'text/html' } });
    expect(headers['content-security-policy']).toBe("frame-ancestors 'self'");
  }
  await app.close();
  rmSync(bundle, { recursive: true });
});

test('long texts travel compressed, in a way that the caller understands', async () => {
  const bundle = mkdtempSync(join(tmpdir(), 'vantorix-bundle-'));
  const script = 'run();'.repeat(1000);
  writeFileSync(join(bundle, 'index.html'), 'The app');
  writeFileSync(join(bundle, 'app.js'), script);
  writeFileSync(join(bundle, 'app.js.br'), brotliCompressSync(script));
  writeFileSync(join(bundle, 'app.js.gz'), gzipSync(script));
  // Fifty accounts make the panel's state a long answer too, and one that has no compressed file
  // lying ready as the script has.
  const people = Array.from({ length: 50 }, (_, id) => ({ email: `${id}@example.com`, who: 'athlete' }));
  const app = buildServer({ db: openDatabase(), files: bundle, bundle, demo: { password: '', people } });
  const read = {
    br: (sent: Buffer) => brotliDecompressSync(sent).toString(),
    gzip: (sent: Buffer) => gunzipSync(sent).toString(),
    none: String,
  };

  // Brotli wins although gzip is named first.
  for (const [accepted, way] of [
    ['gzip, deflate, br, zstd', 'br'],
    ['gzip, deflate', 'gzip'], // a browser, over http
    [undefined, 'none'],
  ] as const) {
    const get = async (url: string) => {
      const headers = accepted && { 'accept-encoding': accepted };
      const { headers: sent, rawPayload } = await app.inject({ url, headers });
      expect(sent['content-encoding'] ?? 'none').toBe(way);
      // Expected on the plain answer as well: a cache must not hand one caller's encoding to
      // another who can't read it.
      expect(sent.vary).toMatch(/accept-encoding/i);
      // The length, where it is sent, has to count the compressed bytes.
      expect(Number(sent['content-length'] ?? rawPayload.length)).toBe(rawPayload.length);
      return read[way](rawPayload);
    };
    expect(await get('/app/app.js')).toBe(script);
    expect(JSON.parse(await get('/panel/state')).accounts.people).toEqual(people);
  }
  // `json()` reads the bytes as they came, so this short error must arrive uncompressed even
  // though Brotli was accepted.
  expect((await app.inject({ url: '/panel/none', headers: { 'accept-encoding': 'br' } })).json().status).toBe(
    404,
  );
  await app.close();
  rmSync(bundle, { recursive: true });
});
