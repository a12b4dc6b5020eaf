/*
 * Builds the browser's bundle before loading the server; a failed build exits with 1.
 */
import '../server/holdPort.ts';
import { buildBrowserBundle } from './browserBundle.ts';

try {
  await buildBrowserBundle();
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}
await import('../server/main.ts');
