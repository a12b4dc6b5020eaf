/*
 * Passes the app's requests to the server of the test environment, with drawn delays and failures
 * on the way. `fetch` races each `call` against the abort signal; `call` picks a fate by the
 * current `weather`, waits, and then fails, makes up a reply or asks the server. The test steers
 * it by setting `weather` on the returned object, which `call` reads.
 */
import type { Random } from './random';
import type { Server } from './server';
import { inNoTime, never, trueNow, wait } from './time';

declare const server: Server;

type Weather = 'fine' | 'bad' | 'none';
type Fate = 'fine' | 'refused' | 'reply lost' | 'silence' | 'twice' | 'error' | 'stranger' | 'maintenance';

const FATES: Fate[] = ['refused', 'reply lost', 'silence', 'twice', 'error', 'stranger', 'maintenance'];

/** What the app calls `fetch`: between it and the server lies the wireless of a gym. */
export function createConnection(random: Random) {
  const connection = { weather: 'fine' as Weather };
  const reply = (status: number, text: string, unit?: string) => ({
    status,
    headers: new Headers({ date: new Date(trueNow()).toUTCString(), ...(unit && { 'weight-unit': unit }) }),
    text: async () => text,
  });

  async function call(address: string, options: RequestInit = {}) {
    const fate = connection.weather === 'bad' && random.isTrue(0.5) ? random.oneOf(FATES) : 'fine';
    // All draws come before the first wait, so their order follows the order of the calls and not
    // how their delays overlap.
    const [thereMs, backMs, isHeads] = [random.upTo(300), random.upTo(1500), random.isTrue(0.5)];
    await wait(thereMs);
    // Looked at after the wait: a connection that drops meanwhile also fails a request already on
    // its way.
    if (connection.weather === 'none') throw new TypeError('Failed to fetch');
    if (fate === 'refused') throw new TypeError('Failed to fetch');
    if (fate === 'error') return reply(500, '{"status":500,"message":"The server failed to answer."}');
    if (fate === 'stranger') {
      return isHeads
        ? reply(504, '{"message":"Endpoint request timed out"}')
        : reply(404, '<html>Sign in to the wireless</html>');
    }
    if (fate === 'maintenance') return reply(503, '{"status":503,"message":"Down for maintenance"}');

    const send = () =>
      inNoTime(
        server.call({
          method: options.method ?? 'GET',
          path: new URL(address).pathname + new URL(address).search,
          headers: options.headers as Record<string, string>,
          body: options.body as string,
          time: trueNow(),
        }),
      );
    if (fate === 'silence') {
      if (isHeads) send();
      return never();
    }
    if (fate === 'twice') send();
    const answer = await send();
    await wait(backMs);
    // The app sees the same error as for 'refused', yet the server has already handled the
    // request.
    if (fate === 'reply lost') throw new TypeError('Failed to fetch');
    return reply(answer.status, answer.text, answer.unit);
  }

  const fetch = (address: string, options?: RequestInit) =>
    Promise.race([
      call(address, options),
      new Promise<never>((_resolve, reject) => {
        // An abort ends only the app's wait: `call` runs on and may still reach the server.
        options?.signal?.addEventListener('abort', () => reject(options.signal?.reason));
      }),
    ]);
  return Object.assign(connection, { fetch });
}
