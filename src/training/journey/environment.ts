import { createRequire } from 'node:module';
import type { JestEnvironment } from '@jest/environment';

const load = createRequire(__filename);
const Browser: new (...options: unknown[]) => JestEnvironment = load('jest-fixed-jsdom');

/**
 * The browser of the other tests, with the development server beside it. The server is loaded out here, where
 * Node runs it as it is written.
 */
export default class extends Browser {
  async setup() {
    await super.setup();
    const { startServer }: typeof import('./server') = load('./server.ts');
    this.global.server = startServer();
  }
}
