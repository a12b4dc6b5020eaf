/*
 * Sends one file to a server as a multipart form, through Node's HTTP client behind the browser's
 * request interface. Address and headers are collected first and read when `send` runs, so both
 * must be set before it. The outcome reaches the caller through the handlers.
 */
import { readFileSync } from 'node:fs';
import { request } from 'node:http';
import { text } from 'node:stream/consumers';
import { fileURLToPath } from 'node:url';

/** A phone reads a file of the device for a form by itself. */
export const localFile = async (uri: string, type: string) =>
  new Blob([readFileSync(fileURLToPath(uri))], { type });

/**
 * The header names it bare; in the body two dashes go before it, and the closing one has two more
 * after it.
 */
const BOUNDARY = 'end-of-part';

/** As much of it as uploads need: one file, and its answer. */
export class XMLHttpRequest {
  upload: { onprogress?: (event: { loaded: number; total: number }) => void } = {};
  onload?: () => void;
  onerror?: () => void;
  onabort?: () => void;
  status = 0;
  responseText = '';
  private address = '';
  private readonly headers: Record<string, string> = {
    'Content-Type': `multipart/form-data; boundary=${BOUNDARY}`,
  };
  private readonly ending = new AbortController();

  open(_method: 'POST', address: string) {
    this.address = address;
  }

  setRequestHeader(name: string, value: string) {
    this.headers[name] = value;
  }

  async send(form: FormData) {
    const file = form.get('file') as Blob;
    const { headers } = this;
    const { signal } = this.ending;
    const call = request(this.address, { method: 'POST', headers, signal }, async (reply) => {
      this.status = reply.statusCode ?? 0;
      this.responseText = await text(reply);
      // Runs after status and text are set, because the handler reads them from this object. An
      // error status such as 500 arrives here too.
      this.onload?.();
    });
    // Aborting also ends the request with an error, so the signal tells the two cases apart.
    call.on('error', () => (signal.aborted ? this.onabort?.() : this.onerror?.()));
    call.write(`--${BOUNDARY}\r\nContent-Disposition: form-data; name="file"; filename="file"\r\n`);
    call.write(`Content-Type: ${file.type}\r\n\r\n`);
    call.write(Buffer.from(await file.arrayBuffer()));
    call.end(`\r\n--${BOUNDARY}--\r\n`);
  }

  abort() {
    this.ending.abort();
  }
}
