import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { buildBrowserBundle } from './browserBundle.ts';

const BUNDLER_PORT = '8081';

/** Serves the app while it is being worked on, with fast refresh. */
function startBundler(serverPort: string) {
  const expo = join(import.meta.dirname, '../node_modules/.bin/expo');
  const bundler = spawn(expo, ['start', '--port', BUNDLER_PORT], {
    stdio: 'inherit',
    env: {
      ...process.env,
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      EXPO_PUBLIC_ENV: 'LOCAL',
      EXPO_PUBLIC_LOCAL_SERVER: `http://localhost:${serverPort}`,
    },
  });
  bundler.on('exit', (code) => process.exit(code ?? 0));
  process.on('exit', () => bundler.kill());
}

if (process.argv.includes('--dev')) {
  startBundler(process.env.PORT ?? '8888');
  process.env.BUNDLE = `http://localhost:${BUNDLER_PORT}/`;
  // The bundler prints a code that opens the app on a phone, and the phone has to reach the server, too.
  process.env.HOST ??= '0.0.0.0';
} else {
  try {
    await buildBrowserBundle(() =>
      console.log('Building the app for the browser. The first time takes a minute or so …'),
    );
  } catch (error) {
    console.error((error as Error).message);
    process.exit(1);
  }
}
await import('../server/main.ts');
