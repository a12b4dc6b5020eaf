/*
 * Carries the app's requests over Node's `http`, in the shape of the native classes that Expo's
 * `fetch` builds on. A response is made first and given to its request, whose `start` fills it;
 * only then can it be read.
 */
import { request } from 'node:http';
import { text } from 'node:stream/consumers';

type Reply = { url: string; status: number; headers: [string, string][]; text: string };
type Init = { method: string; headers: [string, string][] };

/** The phone's own way to the network; `isReachable` says whether there is one. */
export function createHttp(isReachable: () => boolean) {
  class NativeResponse extends globalThis.expo.SharedObject {
    /**
     * Unset until `start` has resolved: the getters below throw before that.
     */
    reply!: Reply;

    // Expo's `fetch` extends this class, and needs these properties on the prototype.
    get _rawHeaders() {
      return this.reply.headers;
    }
    get status() {
      return this.reply.status;
    }
    get statusText() {
      return '';
    }
    get url() {
      return this.reply.url;
    }
    get redirected() {
      return false;
    }
    async text() {
      return this.reply.text;
    }
    startStreaming() {
      throw new Error('The stand-in reads answers in one piece');
    }
  }

  class NativeRequest extends globalThis.expo.SharedObject {
    private readonly ending = new AbortController();

    constructor(private readonly response: NativeResponse) {
      super();
    }

    start(url: string, { method, headers }: Init, body: Uint8Array | null) {
      return new Promise<void>((resolve, reject) => {
        // Asked at each start, so a test can cut the network midway. Thrown inside the promise, it
        // becomes a rejection.
        if (!isReachable()) throw new Error('The Internet connection appears to be offline.');
        const { signal } = this.ending;
        const call = request(url, { method, headers: Object.fromEntries(headers), signal }, async (reply) => {
          // Values of a repeated header are joined: ['a', 'b'] becomes "a, b".
          const headers = Object.entries(reply.headersDistinct).map(
            ([name, values = []]): [string, string] => [name, values.join(', ')],
          );
          this.response.reply = { url, status: reply.statusCode ?? 0, headers, text: await text(reply) };
          resolve();
        });
        // An abort by `cancel` arrives here, too, and rejects `start`.
        call.on('error', reject);
        // With a null body this ends the request without sending any.
        call.end(body && Buffer.from(body));
      });
    }

    cancel() {
      this.ending.abort();
    }
  }

  return { NativeRequest, NativeResponse };
}
