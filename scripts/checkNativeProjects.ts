import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { run } from './run.ts';

// The native projects are generated, never kept: a scratch copy proves that their configuration is sound.
const root = resolve(import.meta.dirname, '..');
const copy = mkdtempSync(join(tmpdir(), 'vantorix-native-'));
try {
  for (const name of ['package.json', 'app.config.ts', 'tsconfig.json', 'index.ts', 'assets', 'modules']) {
    if (existsSync(join(root, name))) cpSync(join(root, name), join(copy, name), { recursive: true });
  }
  symlinkSync(join(root, 'node_modules'), join(copy, 'node_modules'));
  const made = await run('expo', ['prebuild', '--no-install', copy]);
  // Lists the app's own modules as Gradle does, which merges their manifests into the app's.
  const linked = await run('expo-modules-autolinking', [
    'resolve',
    '--platform',
    'android',
    '--project-root',
    copy,
  ]);
  const has = (file: string, text: string) =>
    made.ok && readFileSync(join(copy, file), 'utf8').includes(text);
  // A link of the web address opens the installed app.
  const opensLinks =
    has('android/app/src/main/AndroidManifest.xml', 'android:path="/app/"') &&
    has('ios/Vantorix/Vantorix.entitlements', 'applinks:');
  const drawsOverNoApp = has(
    'android/app/src/main/AndroidManifest.xml',
    'android.permission.SYSTEM_ALERT_WINDOW" tools:node="remove"',
  );
  const hasOwnModules = ['TimerServiceModule', 'LinksPackage'].every((name) => linked.output.includes(name));
  if (!opensLinks || !drawsOverNoApp || !hasOwnModules) {
    console.error(made.output, linked.output);
    process.exitCode = 1;
  }
} finally {
  rmSync(copy, { recursive: true, force: true });
}
