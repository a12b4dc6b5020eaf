import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { App } from './frame.ts';

/** Compressing an answer with fewer characters gains no time: it fits into one network packet as it is. */
const SHORTEST = 1024;

const brotli = promisify(brotliCompress);

const ways = {
  // A higher quality takes longer than it saves.
  br: (text: string) => brotli(text, { params: { [constants.BROTLI_PARAM_QUALITY]: 4 } }),
  gzip: promisify<string, Buffer>(gzip),
};

/** The best way that the caller understands. */
function wayFor(accepted = '') {
  const names = accepted.split(',').map((name) => name.trim());
  return (['br', 'gzip'] as const).find((way) => names.includes(way));
}

/** Sends long texts compressed. Files are compressed when they are made, if it makes them smaller. */
export function compressAnswers(app: App) {
  app.addHook('onSend', async (request, reply, answer) => {
    if (typeof answer !== 'string' || answer.length < SHORTEST) return answer;
    reply.header('Vary', 'Accept-Encoding');
    const way = wayFor(request.headers['accept-encoding'] as string | undefined);
    if (!way) return answer;
    reply.header('Content-Encoding', way).removeHeader('Content-Length');
    return ways[way](answer);
  });
}
