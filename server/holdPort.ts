import { once } from 'node:events';
import { createServer } from 'node:net';

const { PORT = '8888', HOST = '127.0.0.1' } = process.env;

export const listening = { port: Number(PORT), host: HOST };

export function giveUp(reason: string): never {
  console.error(reason);
  process.exit(1);
}

export function refusePort(error: unknown): never {
  const isTaken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE';
  giveUp(
    isTaken
      ? `Port ${PORT} is taken. Choose another one: PORT=${Number(PORT) + 1} npm run ${process.env.npm_lifecycle_event ?? 'start'}`
      : `The server can’t listen on port ${PORT} of ${HOST}. (${error})`,
  );
}

/** Held until the server is ready: somebody who starts it twice hears so before anything is built or touched. */
export const heldPort = createServer((socket) => socket.destroy());
try {
  await once(heldPort.listen(listening), 'listening');
} catch (error) {
  refusePort(error);
}
