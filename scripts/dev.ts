import { type ChildProcess, type SpawnOptions, spawn } from 'node:child_process';
import { once } from 'node:events';
import { watch } from 'node:fs';
import { createServer } from 'node:net';
import { join, resolve } from 'node:path';

const root = resolve(import.meta.dirname, '..');
const { PORT = '8888' } = process.env;

async function findFreePort(port: number): Promise<number> {
  const trial = createServer().listen(port);
  try {
    await once(trial, 'listening');
  } catch {
    return findFreePort(port + 1);
  }
  trial.close();
  await once(trial, 'close');
  return port;
}

const running = new Set<ChildProcess>();

function start(program: string, args: string[], options: SpawnOptions) {
  const child = spawn(program, args, { cwd: root, ...options });
  running.add(child);
  child.once('exit', () => running.delete(child));
  return child;
}

process.once('exit', () => {
  for (const child of running) child.kill();
});
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, () => process.exit());

const bundlerPort = await findFreePort(8081);

/** Serves the app's code, with fast refresh. */
function startBundler() {
  const bundler = start(join(root, 'node_modules/.bin/expo'), ['start', '--port', String(bundlerPort)], {
    stdio: 'inherit',
    env: {
      ...process.env,
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      EXPO_PUBLIC_ENV: 'LOCAL',
      EXPO_PUBLIC_LOCAL_SERVER: `http://localhost:${PORT}`,
    },
  });
  bundler.once('exit', (code) => process.exit(code ?? 0));
}

const startServer = () =>
  start(process.execPath, ['server/main.ts'], {
    stdio: ['ignore', 'inherit', 'inherit', 'ipc'],
    env: {
      // The bundler prints a code that opens the app on a phone, and the phone has to reach the server, too.
      HOST: '0.0.0.0',
      ...process.env,
      BUNDLE: `http://localhost:${bundlerPort}/`,
    },
  });

const serverChanges = () =>
  new Promise<void>((done) => {
    const watcher = watch(join(root, 'server'), { recursive: true }, (_event, file) => {
      if (!/\.(ts|sql)$/.test(file ?? '') || file?.endsWith('.test.ts')) return;
      watcher.close();
      // An editor that saves several files does so at once.
      setTimeout(done, 200);
    });
  });

let server = startServer();
// The bundler starts after the server has printed its address: the one that a person wants stands first.
const isUp = await Promise.race([
  once(server, 'message').then(() => true),
  once(server, 'exit').then(() => false),
]);
if (!isUp) process.exit(1);
startBundler();

while (true) {
  await serverChanges();
  if (running.has(server)) {
    server.kill();
    await once(server, 'exit');
  }
  console.log('The server’s code has changed: it starts again.');
  server = startServer();
}
