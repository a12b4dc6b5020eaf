import type { Server } from 'node:http';
import { isUpload } from './frame.ts';

const MINUTE = 60_000;

/**
 * Cuts off whoever keeps a connection busy with a call that never arrives whole. An upload may take an hour, as long as
 * something comes.
 */
export function endStuckCalls(server: Server) {
  server.on('request', (call) => {
    let received = 0;
    const watch = setInterval(() => {
      const { bytesRead } = call.socket;
      const isComing = isUpload(call) && bytesRead > received;
      received = bytesRead;
      if (!call.complete && !isComing) call.destroy();
    }, MINUTE).unref();
    call.once('close', () => clearInterval(watch));
  });
}
