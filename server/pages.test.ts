import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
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
  await app.close();
  rmSync(bundle, { recursive: true });
});
