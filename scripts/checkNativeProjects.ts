import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { run } from './run.ts';

// The native projects are generated, never kept: a scratch copy proves that their configuration is sound.
const root = resolve(import.meta.dirname, '..');
const copy = mkdtempSync(join(tmpdir(), 'vantorix-native-'));
try {
  for (const name of ['package.json', 'app.config.ts', 'tsconfig.json', 'index.ts', 'assets']) {
    if (existsSync(join(root, name))) cpSync(join(root, name), join(copy, name), { recursive: true });
  }
  symlinkSync(join(root, 'node_modules'), join(copy, 'node_modules'));
  const made = await run('expo', ['prebuild', '--no-install', copy]);
  const manifest = join(copy, 'android/app/src/main/AndroidManifest.xml');
  if (!made.ok || !readFileSync(manifest, 'utf8').includes('android.permission.WAKE_LOCK')) {
    console.error(made.output);
    process.exitCode = 1;
  }
} finally {
  rmSync(copy, { recursive: true, force: true });
}
