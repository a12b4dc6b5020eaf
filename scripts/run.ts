import { spawn } from 'node:child_process';
import { delimiter, resolve } from 'node:path';

export type Finished = { ok: boolean; output: string };

const root = resolve(import.meta.dirname, '..');

const environment = {
  // The pinned Node and the project's own tools come before those of the machine.
  PATH: `${resolve(root, 'node_modules/.bin')}${delimiter}${process.env.PATH}`,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
};

/** Runs a program in the project's folder and keeps what it prints. The program ends when this process does. */
export function run(program: string, args: string[], env: Record<string, string> = {}): Promise<Finished> {
  return new Promise((done) => {
    const child = spawn(program, args, { cwd: root, env: { ...process.env, ...environment, ...env } });
    const end = () => child.kill();
    process.once('exit', end);
    let output = '';
    const keep = (chunk: Buffer) => {
      output += chunk;
    };
    child.stdout.on('data', keep);
    child.stderr.on('data', keep);
    child.on('error', (error) => done({ ok: false, output: `${program}: ${error.message}` }));
    child.on('close', (code) => {
      process.off('exit', end);
      done({ ok: code === 0, output });
    });
  });
}
